/*
 * Builds rows from prototypes and ties each control to a getter and a setter. A subclass lists its
 * rows once in ListRows, and each switch or choice adds its reader to one shared delegate. Refresh
 * runs them all when the page is enabled and after each change made by the user.
 */
using Engine.Controls;
using Engine.Core;
using Vantor.Tools;

namespace Nerith;

/// <summary>A page of the debug panel whose rows are written in code. They show what holds each time the page is opened.</summary>
public abstract class SwitchBoard : Component
{
    [Data] SceneObject rows, headingPrototype, switchPrototype, choicePrototype, keyPrototype;

    Action? refresh;
    bool isRefreshing;

    protected abstract void ListRows();

    protected override void HandleWake() => ListRows();

    protected override void HandleEnable() => Refresh();

    void Refresh()
    {
        // Setting a control's value may raise its Changed event. The flag makes Apply ignore that,
        // or a refresh would call the setters and start further refreshes.
        isRefreshing = true;
        refresh?.Invoke();
        isRefreshing = false;
    }

    protected void Heading(string name) => Row(headingPrototype, name);

    protected void Switch(string name, Func<bool> get, Action<bool> set)
    {
        var toggle = Row(switchPrototype, name).InChildren<Toggle>(inactive: true)[0];
        toggle.Changed += value => Apply(() => set(value));
        refresh += () => toggle.Value = get();
    }

    protected void Choice<T>(string name, Func<T> get, Action<T> set) where T : struct, Enum => Choice(name, Enum.GetValues<T>(), get, set);

    protected void Choice<T>(string name, T[] values, Func<T> get, Action<T> set)
    {
        var choice = Row(choicePrototype, name).InChildren<Dropdown>(inactive: true)[0];
        choice.SetOptions(values.Select(value => value?.ToString() ?? "None"));
        choice.Changed += index => Apply(() => set(values[index]));
        // A current value that is not among the choices gives -1, which is raised to 0, so the row
        // then shows its first option.
        refresh += () => choice.Value = Math.Max(0, Array.IndexOf(values, get()));
    }

    protected void Key(string name, Action action) => Row(keyPrototype, name).InChildren<Button>(inactive: true)[0].onClick.Add(action);

    void Apply(Action change)
    {
        if (isRefreshing) return;
        change();
        // All rows are read again, since a setter may refuse its value or affect another row.
        Refresh();
    }

    SceneObject Row(SceneObject prototype, string name)
    {
        var row = Clone(prototype, rows);
        row.Name = name;
        row.InChildren<Label>(inactive: true)[0].Text = name;
        return row;
    }
}
