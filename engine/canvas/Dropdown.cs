using Engine.Core;

namespace Engine.Controls;

public sealed class DropdownOption
{
    public string text = "";

    public DropdownOption() { }
    public DropdownOption(string text) => this.text = text;
}

/// <summary>Shows the chosen one of its options, and all of them when clicked.</summary>
public class Dropdown : Selectable, IPointerClick
{
    // Above everything that a scene sorts by itself.
    const int InFront = 30000;

    SceneObject? list, cover;

    public List<DropdownOption> options = [];

    [Data] public Label? Caption { get; set; }
    /// <summary>The list as it opens, switched off here. The first button below it becomes one row for each option.</summary>
    [Data] public SceneObject? Template { get; set; }

    /// <summary>Place of the chosen option.</summary>
    [Data]
    public int Value
    {
        get;
        set
        {
            if (IsAwake) value = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            if (field == value) return;
            field = value;
            Refresh();
            if (IsAwake) Changed.Raise(value);
        }
    }

    public bool IsOpen => list != null;

    public event Action<int>? Changed;

    /// <summary>Shows the present option; to be called when the options were changed by hand.</summary>
    public void Refresh()
    {
        if (Caption is { } caption) caption.Text = Value < options.Count ? options[Value].text : "";
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!IsInteractable) return;
        if (IsOpen) Close();
        else Open();
    }

    public void Open()
    {
        if (IsOpen || Template is not { } template || InParents<Canvas>()?.Root is not { } root) return;
        list = Clone(template, template.Parent);
        if (list.InChildren<Button>(inactive: true) is not [var pattern, ..])
        {
            Log.Error($"{Name}: the list of a dropdown needs a button for its rows.");
            EngineObject.DestroyNow(list);
            return;
        }
        for (var i = 0; i < options.Count; i++)
        {
            var row = Clone(pattern, pattern.Object.Parent);
            var place = i;
            if (row.InChildren<Label>(inactive: true) is [var label, ..]) label.Text = options[i].text;
            row.onClick.Add(() => Choose(place));
            row.Object.SetActive(true);
        }
        pattern.Object.SetActive(false);

        // A press anywhere else closes the list and reaches nothing more.
        cover = new SceneObject("Cover", root.Object) { Layer = root.Object.Layer };
        (cover.RectTransform.AnchorMin, cover.RectTransform.AnchorMax) = (default, new(1));
        cover.Add<Image>().Colour = Colour.Clear;
        cover.Add<Button>().onClick.Add(Close);
        Raise(cover, InFront);
        Raise(list, InFront + 1);
        list.SetActive(true);
    }

    public void Close()
    {
        Destroy(list);
        Destroy(cover);
        list = cover = null;
    }

    static void Raise(SceneObject o, int order)
    {
        var canvas = o.Get<Canvas>() ?? o.Add<Canvas>();
        canvas.SortingLayerName = "Foreground";
        canvas.SortingOrder = order;
        canvas.OverrideSorting = true;
    }

    void Choose(int place)
    {
        Close();
        Value = place;
    }

    protected override void HandleEnable()
    {
        base.HandleEnable();
        Refresh();
    }

    protected override void HandleDisable()
    {
        base.HandleDisable();
        Close();
    }
}
