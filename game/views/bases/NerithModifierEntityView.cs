/*
 * Keeps the modifier data of its entity and the group that belongs to each, from loading until
 * cleanup. FindEntities fills both arrays, and ForEachModifier walks them side by side. The debug
 * listing takes the same walk, with DisplayModifier as the step for each pair.
 */
using System.Text;
using Engine.Core;

namespace Nerith;

/// <summary>Shows an entity that changes the values of others, and knows what it changes.</summary>
public abstract class NerithModifierEntityView<T> : NerithEntityView<T> where T : class, IEntity, IModifier
{
    /// <summary>
    /// When false, both arrays stay empty and ForEachModifier visits nothing.
    /// </summary>
    [Data] protected bool subscribeToModifierData = true;

    protected IDataResolver _dataResolver;
    protected IModifierData[] _modifierDatas = [];
    /// <summary>The group of each of <see cref="_modifierDatas"/>; null where it is not loaded.</summary>
    protected IModifierGroupData?[] _modifierGroupDatas = [];

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _dataResolver = resolver.Resolve<IDataResolver>();
    }

    protected override void FindEntities()
    {
        if (subscribeToModifierData)
        {
            _modifierDatas = Entity.modifierDataCollection.modifierDatas;
            // ConvertAll keeps length and order, so group i belongs to data i. ForEachModifier
            // relies on this; whoever replaces one array must replace the other too.
            _modifierGroupDatas = Array.ConvertAll(_modifierDatas, data => ResolveGroup(data.modifierGroupId));
            if (Utils.ShowDebug) DisplayAllModifierDetails();
        }
    }

    IModifierGroupData? ResolveGroup(string id)
    {
        // Asks before resolving, so an unknown id is logged and leaves a null in its slot instead
        // of ending the load.
        if (_dataResolver.CanResolve<IModifierGroupData>(id)) return _dataResolver.Resolve<IModifierGroupData>(id);
        NerithLog.LogError(NerithIdManager.CurrentContentID is { Length: > 0 } content
                ? $"Failed at resolving {id} in {content} in NerithModifierEntityView"
                : $"Failed at resolving {id} in NerithModifierEntityView. Current content ID is empty string.",
            logToExternalCrashAnalytics: true);
        return null;
    }

    protected override void CleanupEntities()
    {
        _modifierDatas = [];
        _modifierGroupDatas = [];
    }

    protected virtual void ForEachModifier(Action<IModifierData, IModifierGroupData?>? action)
    {
        for (var i = 0; i < _modifierDatas.Length; i++) action?.Invoke(_modifierDatas[i], _modifierGroupDatas[i]);
    }

    public virtual void HandleDisplayAllModifiersButtonClick() => DisplayAllModifierDetails();

    protected virtual void DisplayAllModifierDetails()
    {
        if (Utils.ShowDebug) Log.Info($"Id: {Entity.modifierDataCollection.id}\n");
        // Runs without the debug check, so an override of DisplayModifier is called in either
        // mode; the base version tests for itself.
        ForEachModifier(DisplayModifier);
    }

    protected virtual void DisplayModifier(IModifierData data, IModifierGroupData? group)
    {
        if (Utils.ShowDebug)
            Log.Info(new StringBuilder($"\nModifies: {(data.affectAll ? "all" : data.modifiableId)} \n").AppendModifier(Entity, data, group).ToString());
    }
}
