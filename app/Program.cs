namespace MakeDo;

static class Program
{
    static int Main() => 0;
}
