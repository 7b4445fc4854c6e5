using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Core;

/// <summary>Makes a private field, or a property, data: authored, cloned and saved.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class DataAttribute : Attribute
{
}

/// <summary>Takes a public field out of the data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotDataAttribute : Attribute
{
}

/// <summary>A field that scene files can set, clones copy and records store.</summary>
public sealed class DataField
{
    readonly MemberInfo member;
    readonly Func<object, object?> get;
    readonly Action<object, object?> set;

    internal DataField(MemberInfo member, DataType dataType)
    {
        this.member = member;
        Name = member.Name;
        DataType = dataType;
        if (member is FieldInfo field)
        {
            get = field.GetValue;
            set = field.SetValue;
        }
        else
        {
            var property = (PropertyInfo)member;
            get = property.GetValue;
            set = property.SetValue;
        }
    }

    public string Name { get; }
    public Type Type => DataType.Type;
    internal DataType DataType { get; }

    /// <summary>Whether the field is declared with "?".</summary>
    internal bool MayBeNull =>
        (member is FieldInfo plain ? new NullabilityInfoContext().Create(plain) : new NullabilityInfoContext().Create((PropertyInfo)member))
        .WriteState != NullabilityState.NotNull;

    /// <summary>The field's attribute of that type, for tools that check content.</summary>
    public T? Mark<T>() where T : Attribute => member.GetCustomAttribute<T>();

    public object? Get(object owner) => get(owner);
    public void Set(object owner, object? value) => set(owner, value);
}

public static class DataFields
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    sealed record Members(DataField[] InOrder, Dictionary<string, DataField> ByName);

    static readonly ConcurrentDictionary<Type, Members> known = new();

    /// <summary>The fields of a class: those of its base first, then in order of declaration.</summary>
    public static IReadOnlyList<DataField> Of(Type type) => MembersOf(type).InOrder;

    /// <summary>Finds a field by its exact name, or with the other case of the first letter.</summary>
    internal static DataField? Find(Type type, string name, bool exact = false)
    {
        var fields = MembersOf(type).ByName;
        if (fields.TryGetValue(name, out var field) || exact || name.Length == 0)
            return field;
        var first = char.IsUpper(name[0]) ? char.ToLowerInvariant(name[0]) : char.ToUpperInvariant(name[0]);
        return fields.GetValueOrDefault(first + name[1..]);
    }

    /// <summary>Gives an object the data of another of its class. References follow the map, lists and records are copied.</summary>
    internal static void Copy(object from, object to, IReadOnlyDictionary<EngineObject, EngineObject>? map = null)
    {
        foreach (var field in MembersOf(from.GetType()).InOrder)
            field.Set(to, field.DataType.Copy(field.Get(from), map));
    }

    internal static bool HasCandidates(Type type) => Candidates(type).Any();

    static Members MembersOf(Type type) => known.GetOrAdd(type, static type =>
    {
        var fields = new List<DataField>();
        foreach (var (member, memberType, marked) in Candidates(type))
            // An interface may be a service; only the mark tells that it is authored.
            if (DataType.Of(memberType) is { } dataType && (marked || !(dataType.ElementType ?? memberType).IsInterface))
                fields.Add(new DataField(member, dataType));
            else if (marked)
                throw new InvalidOperationException($"{member.DeclaringType!.Name}.{member.Name} can't be data: no scene file could hold a {memberType.Name}");
        var byName = new Dictionary<string, DataField>();
        foreach (var field in fields)
            byName[field.Name] = field;
        return new Members([.. fields], byName);
    });

    static IEnumerable<(MemberInfo Member, Type Type, bool Marked)> Candidates(Type type)
    {
        var inherited = type.BaseType is { } parent && parent != typeof(object) && parent != typeof(ValueType) ? Candidates(parent) : [];
        var fields = type.GetFields(Declared);
        var own = fields
            .Where(f => !f.IsInitOnly && !f.IsDefined(typeof(NotDataAttribute)) && (f.IsPublic || f.IsDefined(typeof(DataAttribute))))
            .Select(f => (Member: (MemberInfo)f, Type: f.FieldType, Marked: f.IsDefined(typeof(DataAttribute)), Order: f.MetadataToken));
        var properties = type.GetProperties(Declared)
            .Where(p => p.IsDefined(typeof(DataAttribute)))
            // The hidden field of an automatic property tells where it was declared.
            .Select(p => (Member: (MemberInfo)p, Type: p.PropertyType, Marked: true,
                Order: fields.FirstOrDefault(f => f.Name == $"<{p.Name}>k__BackingField")?.MetadataToken ?? int.MaxValue));
        return inherited.Concat(own.Concat(properties).OrderBy(m => m.Order).Select(m => (m.Member, m.Type, m.Marked)));
    }
}
