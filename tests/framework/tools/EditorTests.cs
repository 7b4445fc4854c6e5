/*
 * Works the sequence editor through its menus, dialogs and actor handles, and checks the frames on
 * screen and the records on disk. Each test starts its own editor on a temporary content folder,
 * where the reference files are copies and the rest are links to the shipped content. The helpers
 * find controls by key, while Player, Handles and Casts look into the current scene at each use
 * and so stay right after a restart. Restarting and loading again is how the tests tell what was
 * saved from what was merely shown.
 */
using System.Numerics;
using System.Reflection;
using Driving;
using Engine;
using Engine.Controls;
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.Tools;

namespace Tests.Tools;

/// <summary>The sequence editor, worked with the mouse.</summary>
public sealed class EditorTests : IDisposable
{
    /// <summary>
    /// A driver that opens the editor's scene instead of the game, on the content folder given to
    /// it.
    /// </summary>
    sealed class Editor : Driver
    {
        public override bool IsLoaded => true;

        protected override HostOptions Options => new()
        {
            ContentFolder = ContentFolder,
            DataFolder = DataFolder,
            Assemblies = [typeof(IAction).Assembly],
            RecordAssemblies = [Assembly.Load("game")],
            FirstScene = "scenes/editor",
        };
    }

    readonly string content = Directory.CreateTempSubdirectory("makedo-content-").FullName;
    readonly Editor editor;

    /// <summary>The editor writes into the content, so it gets a copy of what it needs.</summary>
    public EditorTests()
    {
        var shipped = Path.Combine(Driver.Root, "content");
        // A write through a link would land in the shipped content, so whatever the editor changes
        // has to lie under reference, which is copied below.
        foreach (var entry in Directory.GetFileSystemEntries(shipped).Select(Path.GetFileName).Except(["reference", "AssetBundles"]))
            File.CreateSymbolicLink(Path.Combine(content, entry!), Path.Combine(shipped, entry!));
        foreach (var file in Directory.GetFiles(Path.Combine(shipped, "reference"), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(content, Path.GetRelativePath(shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The folder must be set before Start, because Options hands it to the host.
        editor = new() { ContentFolder = content };
        editor.Start();
    }

    public void Dispose()
    {
        // The editor goes first, so that it no longer uses the folder when that is deleted. The
        // recursive delete removes the links themselves, not what they point to.
        editor.Dispose();
        Directory.Delete(content, recursive: true);
    }

    static EditorPlotPointController Player => Scenes.Find<EditorPlotPointController>()!;
    static IReadOnlyList<ActorHandle> Handles => Scenes.Find<ActorHandleManager>()!.handles;
    /// <summary>How many actors each frame has.</summary>
    static int[] Casts => [.. Player.frames.Select(frame => frame.actors.Length)];

    void Menu(string menu, string key)
    {
        editor.Click($"Top/{menu}");
        editor.Click($"{menu}Menu/{key}");
    }

    /// <summary>
    /// Looks for the option inside the opened list, so the same text elsewhere on the screen is not
    /// clicked.
    /// </summary>
    void Choose(string list, string option)
    {
        editor.Click(list);
        editor.Click(option, editor.WaitFor($"{list}/List"));
    }

    void Confirm(string dialog, string option)
    {
        Choose($"{dialog}/Choice", option);
        editor.Click($"{dialog}/Confirm");
    }

    /// <summary>
    /// Moves an actor by x and y, starting at the middle of its handle. Without panning these are
    /// the units of LocalPosition: a new actor dragged by -200, -60 ends at just that position.
    /// </summary>
    void Drag(int actor, float x, float y)
    {
        var from = Sight.Middle(Handles[actor].Object);
        editor.Drag(from, from + new Vector2(x, y));
    }

    void Load(string id)
    {
        Menu("Sequence", "Load");
        Confirm("LoadSequenceDialog", id);
    }

    [Fact]
    public void A_sequence_is_made_played_saved_and_found_again()
    {
        editor.Picture("editor-empty");
        Assert.False(editor.CanClick("Top/Actor"));
        Menu("Sequence", "New");
        // Even after this delete there is a frame to work on.
        editor.Click("Frames/Delete");
        Menu("Scenery", "Swap");
        Confirm("SwapSceneryDialog", "rooms");

        Menu("Actor", "Image");
        editor.Click("Edit", Handles[0].Object);
        Choose("Inspector/Picture", "gus-full");
        editor.Click("Inspector/Smaller");
        Drag(0, -200, -60);
        // A copy goes in right after the current frame, which stays selected. The bubble therefore
        // lands in the first frame and not in its copy.
        editor.Click("Frames/Copy");
        Menu("Actor", "Bubble");
        Drag(1, 60, 280);
        editor.Click("Edit", Handles[1].Object);
        // The quotes must survive being written to the file and read again, which is checked after
        // the restart.
        editor.Type(editor.WaitFor("Inspector/Words").Get<TextField>()!, "It \"rose\".");
        for (var i = 0; i < 3; i++) editor.Click("Inspector/Larger");
        editor.Picture("editor-inspector");
        Assert.Equal([new(-200, -60, 0), new Vector3(60, 280, 0)], Player.actors.Select(actor => actor.Transform.LocalPosition));

        editor.Click("Layer", Handles[0].Object);
        var slider = Sight.Box(editor.WaitFor("Offset"));
        // Clicks near the left end of the slider, which lowers the actor within its layer.
        editor.ClickAt(slider.Item3 with { X = slider.Item1.X + 8 });
        editor.Picture("editor-layer");
        Confirm("EditLayerDialog", "Background");
        editor.Picture("editor-background");
        // Even in the background layer and with a lowered offset, an actor must be drawn above the
        // scenery.
        Assert.True(Player.actors[0].Get<Canvas>()!.SortingOrder > editor.WaitFor("Pan/Scenery").InParents<Canvas>()!.SortingOrder);
        editor.Click("Layer", Handles[0].Object);
        Confirm("EditLayerDialog", "Overlay");
        // The offset from the first dialog is kept when the layer changes: 40 for the overlay less
        // 4 is 36, still above the foreground's 30.
        Assert.Equal([("Overlay - 4", 36), ("Foreground", 30)], Player.actors.Select(actor => (actor.GetLayerText(), actor.Get<Canvas>()!.SortingOrder)));

        editor.Click("Frames/Copy");
        editor.Click("Playback/Next");
        Menu("Actor", "Text");
        Assert.Equal([2, 3, 1], Casts);
        // The frame with three actors moves to the end, giving 2, 1, 3. Its copy, 004, is deleted
        // again, and Earlier and Later cancel out, so the casts must end in that same order.
        editor.Click("Frames/Later");
        Assert.False(editor.CanClick("Frames/Later"));
        editor.Click("Frames/Copy");
        editor.Click("004");
        editor.Click("Frames/Delete");
        editor.Click("Frames/Earlier");
        editor.Click("Frames/Later");
        Assert.Equal([2, 1, 3], Casts);

        editor.Click("Pan/Right");
        Menu("Actor", "Image");
        // A new actor appears where the view is, and the view has been panned by 800.
        Assert.Equal(new(800, 0, 0), ((PlotPointBaseActorData)Player.frames[2].actors[1]).position);
        // Finds the handle by the actor's data, so the test does not depend on the order of the
        // handles.
        editor.Click("Remove", Handles.Single(handle => handle.actor!.data == Player.frames[2].actors[1]).Object);
        Assert.Equal(3, Handles.Count);

        editor.Click("001");
        foreach (var action in new[] { "wait-2", "pan-left", "next-frame" })
        {
            Menu("Action", "Add");
            Confirm("AddActionDialog", action);
        }
        editor.Click("Playback/Play");
        // After 2 seconds of waiting, 0.7 of the 1.5 seconds of panning have passed. At an even
        // pace that is about 373 of 800, inside the range below.
        editor.Play(2.7);
        editor.Picture("editor-playing");
        Assert.InRange(Player.panPosition.X, 300, 500);
        editor.Click("Playback/Pause");
        // Pausing puts the view back, so the next Play starts over: 2 seconds of waiting and 1.5
        // of panning bring the next frame within the limit of 4.
        Assert.Equal(Vector2.Zero, Player.panPosition);
        editor.Click("Playback/Play");
        editor.WaitUntil(() => Player.currentFrameIndex == 1, 4);
        editor.Click("Playback/Pause");

        Menu("Sequence", "Save");
        var name = editor.WaitFor("SaveSequenceDialog/Name").Get<TextField>()!;
        Choose("Fields/Condition", "soup-over");
        // A name that leads out of the folder can't be confirmed.
        editor.Type(name, "../outside");
        Assert.False(editor.CanClick("SaveSequenceDialog/Confirm"));
        editor.Type(name, "ref_loaf");
        // This condition already starts ref_soup, and a second sequence on it is refused with a
        // message that names the first.
        Choose("Fields/Condition", "first-job-claimed");
        Assert.True(editor.Sees("starts ref_soup already") && !editor.CanClick("SaveSequenceDialog/Confirm"));
        Choose("Fields/Condition", "room-bought");
        editor.Picture("editor-save");
        editor.Click("SaveSequenceDialog/Confirm");
        // Kept as text, so that after the restart whole frames can be compared, with all their
        // actors and actions.
        var saved = Player.frames.Select(frame => RecordJson.Write(frame)).ToList();
        Assert.Contains("reference/scenery/rooms", saved[0]);

        editor.Restart();
        Load("ref_loaf");
        Assert.Equal(saved, Player.frames.Select(frame => RecordJson.Write(frame)));
        Assert.True(editor.Sees("It \"rose\".") && editor.Sees("Pan to (800,0) in 1.5 Seconds"));
        var database = Assets.Load<SimplePlotPointDatabase>("reference/stories/stage/database")!;
        Assert.Contains(database.sequenceCollection!.data.activators, activator => activator is { storySequenceId: "ref_loaf", plotPointActivationConditionId: "ref_when_bought" });
        Assert.Contains(database.staticData, record => record.id == "ref_loaf_F002");
    }

    [Fact]
    public void Only_saving_changes_what_is_saved_and_deleting_asks_first()
    {
        Load("ref_soup");
        editor.Picture("editor-sample");
        Menu("Actor", "Clear");
        editor.Click("002");
        Menu("Action", "Clear");
        Assert.False(editor.Sees("Controls/Actions"));
        // Loading again throws away both unsaved clearings: the first frame has its three actors
        // back and the second its two actions.
        Load("ref_soup");
        Assert.Equal((3, 2), (Casts[0], Player.actions[1].Length));

        var sheet = Path.Combine(content, "reference/stories/sequences/ref_soup.records.json");
        // A folder with this name stands in the way of the file that saving writes first, so the
        // save fails and the editor must say so.
        Directory.CreateDirectory(sheet + ".new");
        Menu("Sequence", "Save");
        Assert.False(editor.CanClick("Fields/Condition"));
        editor.Click("SaveSequenceDialog/Confirm");
        editor.WaitFor("The files can't be changed");
        editor.Click("Popup/Cancel");
        editor.Click("SaveSequenceDialog/Cancel");

        // Confirm has to come last. The check at the top of each round shows that the answer
        // before it left the file alone.
        foreach (var answer in new[] { "Deny", "Cancel", "Confirm" })
        {
            Assert.True(File.Exists(sheet));
            Menu("Sequence", "Delete");
            editor.Click("DeleteSequenceDialog/Confirm");
            editor.Picture("editor-delete");
            editor.Click($"Popup/{answer}");
        }
        // After a restart the editor knows just what is on disk, so an empty list proves that the
        // sequence and its activator are gone from the files.
        editor.Restart();
        Menu("Sequence", "Delete");
        Assert.True(editor.Sees("No Saved Sequences to Delete") && !editor.CanClick("DeleteSequenceDialog/Confirm"));
        Assert.Empty(Assets.Load<PlotPointSequenceCollectionDataAsset>("reference/stories/collection")!.data.activators);
    }
}
