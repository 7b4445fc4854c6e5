/*
 * Collects every object held by the scenes, animator states and data records, each paired with the
 * file it came from, and answers two questions about that list. Missing resolves the names in the
 * parts against their banks and reports those that fail, with their place. Unplayed goes the other
 * way: it gathers the clips that can be reached and subtracts them from those under "sound". The
 * list is built once in the constructor, so content has to be loaded before then.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Bellhaven.EffectControlSystem;
using Engine.Audio;
using Engine.Core;
using Engine.Motion;

namespace Tests.Effects;

/// <summary>Follows every name in the running content from a scene or record through the banks to its clip.</summary>
sealed class SoundCheck
{
    /// <summary>
    /// File is kept beside the part because a part does not know where it was written, and a
    /// problem must name that place.
    /// </summary>
    readonly (object File, object Part)[] parts;

    public SoundCheck()
    {
        var scenes = Assets.LoadAll<SceneFile>("").SelectMany(ComponentsOf, (scene, component) => ((object)scene, (object)component));
        var states = Assets.LoadAll<AnimatorController>("").SelectMany(animator => animator.States.SelectMany(state => state.Behaviours),
            (animator, behaviour) => ((object)animator, (object)behaviour));
        var records = Assets.LoadAll<DataAsset>("").Select(record => ((object)record, (object)record));
        parts = [.. scenes.Concat(states).Concat(records).SelectMany(owner => Within(owner.Item2), (owner, part) => (owner.Item1, part))];
    }

    /// <summary>
    /// Building goes in steps, and Made is read after the last one, so that no component is left
    /// out.
    /// </summary>
    static IEnumerable<Component> ComponentsOf(SceneFile scene)
    {
        var build = scene.Build();
        while (build.Step()) { }
        return build.Made.OfType<Component>();
    }

    /// <summary>
    /// Yields the owner first, then whatever its data fields hold, to any depth. Within and Parts
    /// call each other until they meet a value that holds nothing more.
    /// </summary>
    static IEnumerable<object> Within(object owner) =>
        DataFields.Of(owner.GetType()).SelectMany(field => Parts(field.Get(owner))).Prepend(owner);

    /// <summary>
    /// The order of the cases matters. A string is also an IEnumerable and has to be stopped before
    /// that case. A dictionary is one too, but its entries are value types, which the last case
    /// drops, so its values are taken out first.
    /// </summary>
    static IEnumerable<object> Parts(object? value) => value switch
    {
        null or string or SceneEvent or Curve or Enum => [],
        // An object that a member points to is looked at in its own place.
        EngineObject => value is AmbientContainer ? [new Named(value)] : [],
        IDictionary map => map.Values.Cast<object?>().SelectMany(Parts),
        IEnumerable list => list.Cast<object?>().SelectMany(Parts),
        _ => value.GetType().IsValueType ? [] : Within(value),
    };

    /// <summary>
    /// Marks an ambient container that some member points to. Unplayed counts rooms by this mark,
    /// so a container to which nothing points does not make its clips played.
    /// </summary>
    sealed record Named(object Asset);

    /// <summary>Tells of each name that leads to nothing.</summary>
    public IEnumerable<string> Missing() => parts
        .Select(found => Lack(found.Part) is var (word, text) ? At(found.File, word, text).ToString() : null)
        .OfType<string>().Distinct();

    static ContentProblem At(object file, string word, string text) =>
        file is SceneFile scene ? ContentCheck.At(scene, word, text) : ContentCheck.At((Asset)file, word, text);

    /// <summary>
    /// Gives the word to look for in the file and the sentence to report, or null when nothing is
    /// wrong. An EffectItem with an empty name passes as unset, and a CustomEffectItem with its own
    /// effect needs no name. Of two effects with one name EffectDict holds one, so the other is
    /// found by comparing. A missing mixer or group yields null as its parameter, which differs
    /// from the fader's and is reported.
    /// </summary>
    static (string Word, string Text)? Lack(object part) => part switch
    {
        CustomEffectItem { customEffect: not null } => null,
        EffectItem { effectName.Length: > 0 } item =>
            Among(item.effectName, "effect", item.bankName, EffectBank.LoadBank(item.bankName)?.EffectDict.Keys),
        AudioItem item => Among(item.soundName, "sound", item.bankName, AudioBank.LoadBank(item.bankName)?.groups.Select(group => group.name)),
        PoolableItem item =>
            Among(item.groupName, "particles", item.bankName, PoolableBank.LoadBank(item.bankName)?.groups.Select(group => group.name)),
        ConditionItem { stringOption: null, layerOption: null } item =>
            (item.optionName, $"no option \"{item.optionName}\" of a condition \"{item.conditionName}\""),
        EffectBank bank when bank.effects.Find(effect => bank.EffectDict[effect.effectName] != effect) is { } twin =>
            (twin.effectName, $"two effects are named \"{twin.effectName}\""),
        GeneratorAudioFader { generatorMixerGroupName: { Length: > 0 } group } fader
            when Assets.Load<AudioMixer>(fader.generatorReference.AssetName)?.Find(group)?.parameter != fader.generatorMixerParameter =>
            (group, $"the mixer has no group \"{group}\" with the parameter \"{fader.generatorMixerParameter}\""),
        _ => null,
    };

    /// <summary>
    /// Null names mean that the bank itself was not found, which is told apart from a bank that
    /// lacks the name. In the second case close names are suggested, as "Tap" for "Tapp".
    /// </summary>
    static (string, string)? Among(string name, string kind, string bank, IEnumerable<string>? names) =>
        names is null ? (name, $"no bank \"{bank}\" for the {kind} \"{name}\"")
        : names.Contains(name) ? null
        : (name, $"no {kind} \"{name}\" in the bank \"{bank}\"{ContentProblem.Suggest(name, names)}");

    /// <summary>The clips to which no scene, record or story leads.</summary>
    public IEnumerable<string> Unplayed()
    {
        // Starts from the effect items in use, not from the banks, so a sound in an effect that
        // nobody names stays unplayed.
        var sounds = parts.Select(found => found.Part).OfType<EffectItem>().SelectMany(item => item.Effect()?.audioEffects ?? [])
            .SelectMany(element => element.elementOptions).Select(option => option.effectElement).OfType<AudioItem>();
        var inEffects = sounds
            .SelectMany(item => AudioBank.LoadBank(item.bankName)?.groups.Find(group => group.name == item.soundName)?.clips ?? []);
        var inRooms = parts.Select(found => (found.Part as Named)?.Asset).OfType<AmbientContainer>().SelectMany(room => room.AmbientDatas);
        var inScenes = parts.SelectMany(found => found.Part switch
        {
            GeneratorSFX noises => noises.soundEffectClips,
            AudioSource { Clip: { } clip } => [clip],
            _ => [],
        });
        var played = inEffects.Select(entry => entry.clip?.Name).Concat(inRooms.Select(level => level.AmbientClip?.Name))
            .Concat(inScenes.Select(clip => clip.Name)).Concat(InStories());
        // Clips are compared by name, and Except also merges clips of equal name.
        return Assets.LoadAll<AudioClip>("sound").Select(clip => clip.Name).Except(played).OfType<string>();
    }

    /// <summary>
    /// Stories are searched as plain text: any word that begins with music_ counts as a clip being
    /// played. Notes in .md files do not count, and without the folder there are no names.
    /// </summary>
    static IEnumerable<string> InStories()
    {
        var folder = Path.Combine(App.ShippedFolder, "stories");
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories) : [];
        return files.Where(file => !file.EndsWith(".md"))
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), @"music_\w+")).Select(match => match.Value);
    }
}
