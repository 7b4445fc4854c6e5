using System.Text.RegularExpressions;
using Engine.Core;

namespace Vantor.Tools;

// A sequence and its frames are one sheet in the content. The databases there list whole folders, so they need no word of it.
[Unused]
partial class PlotPointEditor
{
    /// <summary>Holds collections, conditions and actions, and the sheets in "sequences". Each collection has a file of its own.</summary>
    [Data] string _storyDirectory = "";
    [Data] ConfirmationPopup _popup;

    /// <summary>In the content; empty for a sequence that was never saved.</summary>
    [NotData] public string sequenceSavePath = "";

    [GeneratedRegex(@"\A[A-Za-z0-9_-]{1,64}\z")]
    private static partial Regex FileName { get; }

    string PathOf(string sequenceId) => $"{_storyDirectory}/sequences/{sequenceId}";
    static string SheetAt(string path) => Path.Combine(App.ShippedFolder, path + ".records.json");

    void LoadSavedRecords()
    {
        _dataProvider.LoadAllAssets<IPlotPointSequenceCollectionDataAsset, IPlotPointSequenceCollectionData>(_storyDirectory);
        _dataProvider.LoadAllAssets<IPlotPointActivationConditionDataAsset, IPlotPointActivationConditionData>(_storyDirectory);
        _dataProvider.LoadAllAssets<IPlotPointSequenceDataAsset, IPlotPointSequenceData>(_storyDirectory);
        _dataProvider.LoadAllAssets<IPlotPointFrameDataAsset, IPlotPointFrameData>(_storyDirectory);
        _dataProvider.LoadAllAssets<IPlotPointActionDataAsset, IPlotPointActionData>(_storyDirectory);
    }

    /// <summary>Finds the place of a sequence of that name. False for a name that no file should have.</summary>
    public virtual bool SaveFileLocation(string name, out string chosenPath)
    {
        chosenPath = FileName.IsMatch(name) ? PathOf(name) : "";
        return chosenPath.Length > 0;
    }

    public virtual IPlotPointSequenceCollectionData? GetCollectionForSequence(string sequenceId) =>
        Array.Find(_dataProvider.GetAllBaseData<IPlotPointSequenceCollectionData>(), collection => collection.Contains(sequenceId));

    /// <summary>False, after saying why, when it could not be written.</summary>
    public virtual bool SaveSequence(string collectionId, string conditionId, string sequenceId, string path)
    {
        // The copies must not take the place of what is being edited before all is on the disk.
        var frames = _controller.frames.Select((frame, i) => CopyOf(frame, FrameId(sequenceId, i))).ToList();
        var asset = new PlotPointSequenceDataAsset();
        var sequence = (PlotPointSequenceData)asset.data;
        sequence.SetId(sequenceId);
        sequence.SetFrames([.. frames.Select(frame => frame.id)]);
        return ChangeFiles(() =>
        {
            string[] entries = [Entry<PlotPointSequenceDataAsset>(sequence), .. frames.Select(Entry<PlotPointFrameDataAsset>)];
            Write(SheetAt(path), $"{{\n{string.Join(",\n", entries)}\n}}");
            UpdateSequenceCollection(collectionId, collection => collection.AddActivator(conditionId, sequenceId));
            _dataProvider.AddAsset<IPlotPointSequenceDataAsset>(asset);
            _dataProvider.AddData<IPlotPointSequenceData>(sequence);
            frames.ForEach(_dataProvider.AddData<IPlotPointFrameData>);
            LoadSequence(sequence, _controller.currentFrameIndex);
        });

        static string Entry<TAsset>(IPlotPointData data) => $"  \"{data.id}.{typeof(TAsset).Name}\": {AssetText(data).Replace("\n", "\n  ")}";
    }

    public virtual void PromptToDeleteSequence(string sequenceId, string collectionId) =>
        _popup.Initialize("Delete it?", $"{sequenceId} and its frames go from the disk.", () => DeleteSequence(sequenceId, collectionId), null);

    /// <summary>A working copy of it stays, and can be saved again.</summary>
    public virtual void DeleteSequence(string sequenceId, string collectionId) => ChangeFiles(() =>
    {
        if (collectionId.Length > 0) UpdateSequenceCollection(collectionId, collection => collection.RemoveActivator(sequenceId));
        File.Delete(SheetAt(PathOf(sequenceId)));
        foreach (var id in _dataProvider.GetBaseData<IPlotPointSequenceData>(sequenceId).frameIds) _dataProvider.RemoveData<IPlotPointFrameData>(id);
        _dataProvider.RemoveData<IPlotPointSequenceData>(sequenceId);
        _dataProvider.RemoveAsset<IPlotPointSequenceDataAsset>(sequenceId);
    });

    void UpdateSequenceCollection(string collectionId, Action<PlotPointSequenceCollectionData> change)
    {
        var asset = (PlotPointSequenceCollectionDataAsset)_dataProvider.GetAsset<IPlotPointSequenceCollectionDataAsset>(collectionId);
        change((PlotPointSequenceCollectionData)asset.data);
        Write(Path.Combine(App.ShippedFolder, $"{asset.Path}.{nameof(PlotPointSequenceCollectionDataAsset)}.json"), AssetText(asset.data));
    }

    static string AssetText(IPlotPointData data) => $"{{ \"_data\": {RecordJson.Write(data, indented: true).ReplaceLineEndings("\n")} }}";

    static void Write(string file, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file + ".new", text + "\n");
        File.Move(file + ".new", file, overwrite: true);
    }

    bool ChangeFiles(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            _popup.Tell("The files can't be changed", failure.Message);
            return false;
        }
    }
}
