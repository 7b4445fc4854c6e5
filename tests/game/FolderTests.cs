using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Tests;

/// <summary>The game's project has three layers in one assembly: what its lower folders use must not lie above them.</summary>
public class FolderTests
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    static readonly Guid documentsOfType = new("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");
    static readonly OpCode[] codes = [.. typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!)];
    static readonly Dictionary<int, OpCode> byValue = codes.ToDictionary(code => code.Value & 0xFFFF);

    [Theory]
    [InlineData("studio", "clients game")]
    [InlineData("clients", "game")]
    public void A_folder_uses_nothing_above_it(string folder, string above)
    {
        var game = typeof(NerithIdManager).Assembly;
        var files = FilesOf(game);
        var higher = above.Split(' ');
        string[] wrong = [.. from use in game.GetTypes().SelectMany(Used)
                             where files.GetValueOrDefault(use.By.MetadataToken)?.Folder == folder && use.Type.Assembly == game
                             let file = files.GetValueOrDefault(use.Type.MetadataToken)
                             where higher.Contains(file?.Folder)
                             select $"{files[use.By.MetadataToken].Path} uses {use.Type.Name} of {file!.Path}"];
        Assert.True(wrong.Length == 0, string.Join('\n', wrong.Distinct().Order()));
    }

    sealed record SourceFile(string Path)
    {
        public string Folder => Path.Split('/')[0];
    }

    /// <summary>Where each type and each method is written, by the compiler's own notes.</summary>
    static Dictionary<int, SourceFile> FilesOf(Assembly assembly)
    {
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb")));
        var notes = provider.GetMetadataReader();
        var files = new Dictionary<int, SourceFile>();
        foreach (var type in assembly.GetTypes())
        {
            foreach (var method in MethodsOf(type))
                Note(method, notes.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & 0xFFFFFF)).Document);
            Note(type, Declared(type));
            if (!files.ContainsKey(type.MetadataToken) && MethodsOf(type).Select(method => files.GetValueOrDefault(method.MetadataToken)).FirstOrDefault(file => file != null) is { } known)
                files[type.MetadataToken] = known;
        }
        return files;

        void Note(MemberInfo member, DocumentHandle document)
        {
            if (!document.IsNil) files[member.MetadataToken] = new(Path.GetRelativePath(GameTest.Root, notes.GetString(notes.GetDocument(document).Name)).Replace('\\', '/'));
        }

        // Interfaces and enums have no method to tell by.
        DocumentHandle Declared(Type type)
        {
            foreach (var handle in notes.GetCustomDebugInformation(MetadataTokens.EntityHandle(type.MetadataToken)))
            {
                var information = notes.GetCustomDebugInformation(handle);
                if (notes.GetGuid(information.Kind) == documentsOfType) return MetadataTokens.DocumentHandle(notes.GetBlobReader(information.Value).ReadCompressedInteger());
            }
            return default;
        }
    }

    static IEnumerable<MethodBase> MethodsOf(Type type) => type.GetMethods(All).Cast<MethodBase>().Concat(type.GetConstructors(All));

    static IEnumerable<(MemberInfo By, Type Type)> Used(Type type)
    {
        var ofType = new[] { type.BaseType }.Concat(type.GetInterfaces()).Concat(type.GetFields(All).Select(field => field.FieldType)).Select(used => ((MemberInfo)type, used));
        var ofMethods = from method in MethodsOf(type)
                        from used in method.GetParameters().Select(parameter => parameter.ParameterType).Concat(Named(method))
                        select ((MemberInfo)method, used);
        return from use in ofType.Concat(ofMethods) from part in Parts(use.Item2) select (use.Item1, part);
    }

    static IEnumerable<Type> Parts(Type? type)
    {
        if (type is null) return [];
        if (type.HasElementType) return Parts(type.GetElementType());
        return type.IsGenericType ? type.GetGenericArguments().SelectMany(Parts).Append(type.GetGenericTypeDefinition()) : [type];
    }

    /// <summary>What the instructions of a method name.</summary>
    static IEnumerable<Type?> Named(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (var at = 0; at < code.Length;)
        {
            var value = code[at++] is 0xFE ? 0xFE00 | code[at++] : code[at - 1];
            var operand = byValue[value].OperandType;
            if (operand is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod);
                yield return member as Type ?? member!.DeclaringType;
                if (member is MethodInfo { IsGenericMethod: true } generic)
                    foreach (var argument in generic.GetGenericArguments()) yield return argument;
            }
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
