using Art;

// dotnet run --project tools/art -- OUT           writes every sprite of the game below OUT (content/art)
// dotnet run --project tools/art -- sheet PNG SVG…  lays files out on one picture, to look at them side by side
if (args.Length == 0)
{
    Console.WriteLine("usage: OUT | sheet PNG SVG…");
    return 1;
}
if (args[0] == "sheet")
{
    ContactSheet.Write(args[1], args[2..]);
    return 0;
}
Assets.Write(args[0]);
return 0;
