/*
 * Checks that code in a lower folder of the game's project names no type from a folder above it.
 * Uses lists which types each type and method names, and FilesOf maps both to source files by the
 * assembly's debug symbols. The test joins the two by metadata token and reports each forbidden
 * use with both paths.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Tests;

/// <summary>The game's project has three layers in one assembly: what its lower folders use must not lie above them.</summary>
public class FolderTests
{
    /// <summary>
    /// Marks the debug entries that list a type's documents as compressed row numbers. Declared
    /// reads the first of them.
    /// </summary>
    static readonly Guid documentsOfType = new("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");

    [Theory]
    [InlineData("studio", "clients game")]
    [InlineData("clients", "game")]
    public void A_folder_uses_nothing_above_it(string folder, string above)
    {
        var game = typeof(NerithIdManager).Assembly;
        var files = FilesOf(game);
        var higher = above.Split(' ');
        // Tokens are unique only within one module, so a type of another assembly must be left out
        // before its token is looked up. Members without a known file drop out on both sides.
        string[] wrong = [.. from use in game.GetTypes().SelectMany(Uses.Of)
                             where files.GetValueOrDefault(use.By.MetadataToken)?.Folder == folder && use.Type.Assembly == game
                             let file = files.GetValueOrDefault(use.Type.MetadataToken)
                             where higher.Contains(file?.Folder)
                             select $"{files[use.By.MetadataToken].Path} uses {use.Type.Name} of {file!.Path}"];
        Assert.True(wrong.Length == 0, string.Join('\n', wrong.Distinct().Order()));
    }

    sealed record SourceFile(string Path)
    {
        /// <summary>
        /// "clients/shop/Item.cs" gives "clients". This relies on Note having turned backslashes
        /// into slashes.
        /// </summary>
        public string Folder => Path.Split('/')[0];
    }

    /// <summary>The source file of each type and method, by the compiler's own notes.</summary>
    static Dictionary<int, SourceFile> FilesOf(Assembly assembly)
    {
        // The symbols must lie beside the assembly, or opening them throws.
        using var provider = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(assembly.Location, ".pdb")));
        var notes = provider.GetMetadataReader();
        var files = new Dictionary<int, SourceFile>();
        foreach (var type in assembly.GetTypes())
        {
            // The low 24 bits of a token are its row: 0x06000012 gives row 0x12.
            foreach (var method in Uses.MethodsOf(type))
                Note(method, notes.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & 0xFFFFFF)).Document);
            Note(type, Declared(type));
            // A type without an entry of its own takes the file of its first method that has one,
            // so the methods must be noted before this.
            if (!files.ContainsKey(type.MetadataToken) && Uses.MethodsOf(type).Select(method => files.GetValueOrDefault(method.MetadataToken)).FirstOrDefault(file => file != null) is { } known)
                files[type.MetadataToken] = known;
        }
        return files;

        void Note(MemberInfo member, DocumentHandle document)
        {
            if (!document.IsNil) files[member.MetadataToken] = new(Path.GetRelativePath(GameTest.Root, notes.GetString(notes.GetDocument(document).Name)).Replace('\\', '/'));
        }

        // An interface or enum has no method that would name its file.
        DocumentHandle Declared(Type type)
        {
            foreach (var handle in notes.GetCustomDebugInformation(MetadataTokens.EntityHandle(type.MetadataToken)))
            {
                var information = notes.GetCustomDebugInformation(handle);
                if (notes.GetGuid(information.Kind) == documentsOfType) return MetadataTokens.DocumentHandle(notes.GetBlobReader(information.Value).ReadCompressedInteger());
            }
            // A nil handle, which Note passes over.
            return default;
        }
    }
}
