/*
 * Sorts each type into a kind of data, and that kind decides how its values are parsed from text,
 * copied and written as JSON. Of is the way in: it keeps the answer of Make for each type, a
 * refusal included. Make tries the kinds in a fixed order and asks ParserFor whether the type has
 * a text form. Lists and maps reach their elements through Element, so Copy works down through
 * nested data. For a record it hands over to DataFields.Copy, which calls Copy again for each
 * field.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine.Core;

/// <summary>
/// A kind added here falls into the record branch of Copy and into WriteSimple in RecordJson unless
/// both switches name it.
/// </summary>
internal enum DataKind { Value, Text, Reference, Event, List, Map, Record }

/// <summary>How data of one type is written by authors, copied and stored.</summary>
internal sealed class DataType
{
    /// <summary>
    /// Null is stored too, so a type that can't be data is examined once and then refused from
    /// here. Threads that race may both run Make, but all get the one result that was stored.
    /// </summary>
    static readonly ConcurrentDictionary<Type, DataType?> known = new();

    public required Type Type { get; init; }
    public required DataKind Kind { get; init; }
    /// <summary>Type of the elements of a list or map; null for all else.</summary>
    public Type? ElementType { get; init; }
    /// <summary>
    /// Only for lists and maps, since ElementType is null for the rest. The lookup can't give null
    /// there, because Holding refuses a type whose element has no data type.
    /// </summary>
    public DataType Element => element ??= Of(ElementType!)!;
    DataType? element;

    /// <summary>Reads a value from its text; null when the text is none.</summary>
    public Func<string, object?>? Parse { get; init; }
    /// <summary>How many words one value takes in a list.</summary>
    public int Words { get; init; } = 1;

    /// <summary>Whether a value holds nothing that a copy would have to copy or redirect in its turn.</summary>
    public bool IsPlain => Kind is DataKind.Value or DataKind.Text;

    /// <summary>Null for types that can't be data.</summary>
    public static DataType? Of(Type type) => known.GetOrAdd(type, Make);

    /// <summary>
    /// The first test that fits wins, so the order matters. Null means that DataFields leaves a
    /// field of this type out, or throws if the field is marked as data.
    /// </summary>
    static DataType? Make(Type type)
    {
        // Stands before ParserFor because string is itself IParsable and would become a Value
        // there.
        if (type == typeof(string))
            return new() { Type = type, Kind = DataKind.Text, Parse = text => text };
        // Must come before the record test: a struct or class with a text form is one value, even
        // if it has public fields that would make it a record.
        if (ParserFor(type) is { } parse)
            return new() { Type = type, Kind = DataKind.Value, Parse = parse, Words = WordsOf(type) };
        if (type == typeof(SceneEvent))
            return new() { Type = type, Kind = DataKind.Event };
        // An engine object is pointed to, not owned. Were this below the record test, a copy could
        // duplicate the object in place of the pointer to it.
        if (typeof(EngineObject).IsAssignableFrom(type))
            return new() { Type = type, Kind = DataKind.Reference };
        // An array of arrays is a list of lists, but int[,] is refused, as ListOf creates and
        // fills a single dimension.
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? Holding(DataKind.List, type, type.GetElementType()!) : null;
        if (type.IsPointer || type.IsByRef || type.IsByRefLike || typeof(Delegate).IsAssignableFrom(type))
            return null;
        if (type.IsClass && !type.IsAbstract && HasConstructor(type))
        {
            // Keys must be text because they become member names in JSON. A Dictionary<int,
            // string> is refused here and does not go on to the tests below.
            if (ArgumentsOf(type, typeof(IDictionary<,>)) is { } pair)
                return pair[0] == typeof(string) ? Holding(DataKind.Map, type, pair[1]) : null;
            // Both contracts are needed: IList<> tells the element type, and ListOf and Copy work
            // through the untyped IList.
            if (ArgumentsOf(type, typeof(IList<>)) is { } item && typeof(IList).IsAssignableFrom(type))
                return Holding(DataKind.List, type, item[0]);
        }
        // An interface such as IEnumerable<int> is refused, while one from outside the System
        // namespaces is taken as a reference to some object that implements it.
        if (type.IsInterface)
            return type.Namespace?.StartsWith("System", StringComparison.Ordinal) == true ? null : new() { Type = type, Kind = DataKind.Reference };
        // HasCandidates looks only at the members and does not ask for their data types. This lets
        // a class Node hold a List<Node>: resolving the fields here would ask for Node again
        // before its answer is stored, and never end.
        var isPlainClass = !type.IsAbstract && type.Assembly != typeof(object).Assembly
            && (type.IsValueType || HasConstructor(type)) && DataFields.HasCandidates(type);
        return isPlainClass ? new() { Type = type, Kind = DataKind.Record } : null;
    }

    /// <summary>
    /// Refuses the whole list or map when its element can't be data or is an event, so SceneEvent[]
    /// gives null.
    /// </summary>
    static DataType? Holding(DataKind kind, Type type, Type element) =>
        Of(element) is { Kind: not DataKind.Event } ? new() { Type = type, Kind = kind, ElementType = element } : null;

    /// <summary>
    /// Private constructors count, as Create calls them too. Structs need not pass this test
    /// because they can be created without a declared constructor.
    /// </summary>
    static bool HasConstructor(Type type) =>
        type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null;

    /// <summary>
    /// The type arguments with which a type implements a generic interface: List&lt;int&gt; with
    /// IList&lt;&gt; gives [int]. Null when it doesn't implement it, and also when the type is that
    /// interface itself, since GetInterfaces leaves it out.
    /// </summary>
    static Type[]? ArgumentsOf(Type type, Type contract) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == contract)?.GetGenericArguments();

    /// <summary>An empty list or map, or a record as its constructor leaves it.</summary>
    public object Create(int length = 0) =>
        Type.IsArray ? Array.CreateInstance(ElementType!, length) : Activator.CreateInstance(Type, nonPublic: true)!;

    /// <summary>A list or array of this type with the given elements.</summary>
    public IList ListOf(IReadOnlyList<object?> elements)
    {
        // An array gets its full length now because it can't grow, so its slots are set; a list
        // starts as its constructor leaves it and is added to.
        var list = (IList)Create(elements.Count);
        for (var i = 0; i < elements.Count; i++)
            if (Type.IsArray)
                list[i] = elements[i];
            else
                list.Add(elements[i]);
        return list;
    }

    /// <summary>Copies lists and records, keeps values, and lets the copy point to what the map gives for the original.</summary>
    public object? Copy(object? value, IReadOnlyDictionary<EngineObject, EngineObject>? map)
    {
        if (value is null || IsPlain)
            return value;
        switch (Kind)
        {
            case DataKind.Reference:
                // An object that the map doesn't know stays the same object, so a copy shares what
                // lies outside the copied group and points to the new ones inside it.
                return value is EngineObject o && map is not null && map.TryGetValue(o, out var copy) ? copy : value;
            case DataKind.Event:
                return ((SceneEvent)value).CopyAuthored(map);
            // Plain elements need no redirecting, so a shallow clone is enough and spares a call
            // for each element.
            case DataKind.List when Type.IsArray && Element.IsPlain:
                return ((Array)value).Clone();
            case DataKind.List:
                var list = (IList)value;
                var elements = new object?[list.Count];
                for (var i = 0; i < elements.Length; i++)
                    elements[i] = Element.Copy(list[i], map);
                return ListOf(elements);
            case DataKind.Map:
                var target = (IDictionary)Create();
                foreach (DictionaryEntry entry in (IDictionary)value)
                    target[entry.Key] = Element.Copy(entry.Value, map);
                return target;
            default:
                // The value may be of a class derived from the field's.
                var type = value.GetType();
                // A struct comes boxed from either call, and the fields are then set in that box,
                // so structs and classes take the same path.
                var record = type == Type ? Create() : Activator.CreateInstance(type, nonPublic: true)!;
                // Only data fields are carried over; all others stay as the constructor left them.
                DataFields.Copy(value, record, map);
                return record;
        }
    }

    /// <summary>Tells an author, in a message, what to write here.</summary>
    public string Describe() => Kind switch
    {
        DataKind.Text => "a text",
        DataKind.Record => $"a {Type.Name}",
        DataKind.List => "a list",
        DataKind.Map => "a map",
        _ when (Nullable.GetUnderlyingType(Type) ?? Type) is { IsEnum: true } choice => "one of " + string.Join(", ", Enum.GetNames(choice).Take(20)),
        _ when Type == typeof(bool) => "true or false",
        _ when Type == typeof(int) || Type == typeof(long) => "a whole number",
        _ when Type == typeof(float) || Type == typeof(double) || Type == typeof(decimal) => "a number",
        _ when Words > 1 => $"{Words} numbers",
        _ => $"a {Type.Name}",
    };

    /// <summary>
    /// Must agree with the counts that ParserFor passes to Numbers: a Vector3 takes three words, so
    /// two of them in a list take six.
    /// </summary>
    static int WordsOf(Type type)
    {
        if (type == typeof(Vector2)) return 2;
        if (type == typeof(Vector3)) return 3;
        return type == typeof(Vector4) || type == typeof(Quaternion) || type == typeof(Rect) ? 4 : 1;
    }

    /// <summary>
    /// Null means the type has no text form, and Make goes on to other kinds. A parser that is
    /// returned gives null itself for text it can't read.
    /// </summary>
    static Func<string, object?>? ParserFor(Type type)
    {
        // Empty text stands for null, and "5" for an int? goes to the parser of int. Without a
        // parser for the inner type there is none for the nullable.
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return ParserFor(inner) is { } parse ? text => text.Length == 0 ? null : parse(text) : null;
        // Blanks become commas so that "Left Right" combines two flags. Text with a comma is left
        // alone, since "Left, Right" would turn into "Left,,Right" and fail on the empty name.
        if (type.IsEnum)
            return text => Enum.TryParse(type, text.Contains(',') ? text : text.Replace(' ', ','), out var value) ? value : null;
        // Stands before the IParsable test, whose parser for bool would refuse "1" and "0".
        if (type == typeof(bool))
            return text => text switch { "true" or "True" or "1" => true, "false" or "False" or "0" => false, _ => null };
        // This style allows no thousands separator, so "1,5" is refused; the parser that IParsable
        // offers would read it as 15. The fixed culture keeps the point as decimal sign on each
        // machine.
        if (type == typeof(float))
            return text => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : null;
        if (type == typeof(double))
            return text => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : null;
        if (type == typeof(decimal))
            return text => decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var n) ? n : null;
        if (type == typeof(Vector2))
            return text => Numbers(text, 2) is { } n ? new Vector2(n[0], n[1]) : null;
        if (type == typeof(Vector3))
            return text => Numbers(text, 3) is { } n ? new Vector3(n[0], n[1], n[2]) : null;
        if (type == typeof(Vector4))
            return text => Numbers(text, 4) is { } n ? new Vector4(n[0], n[1], n[2], n[3]) : null;
        if (type == typeof(Quaternion))
            return text => Numbers(text, 4) is { } n ? new Quaternion(n[0], n[1], n[2], n[3]) : null;
        if (type == typeof(Rect))
            return text => Numbers(text, 4) is { } n ? new Rect(n[0], n[1], n[2], n[3]) : null;
        if (type == typeof(Colour))
            return text => Colour.TryParse(text, out var colour) ? colour : null;
        // Curves and the like bring their own text form.
        if (ArgumentsOf(type, typeof(IParsable<>)) is [var self] && self == type)
            return typeof(DataType).GetMethod(nameof(ParserOf), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(type).CreateDelegate<Func<Func<string, object?>>>()();
        return null;
    }

    /// <summary>
    /// A static interface method can be called only through a type parameter, so ParserFor binds T
    /// by reflection once and the parser it gets then runs without reflection.
    /// </summary>
    static Func<string, object?> ParserOf<T>() where T : IParsable<T> =>
        text => T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : null;

    /// <summary>
    /// Splits at any white space, and several blanks count as one. With a count, "1 2" for 3 gives
    /// null; with 0 any number of words will do, and empty text gives an empty array.
    /// </summary>
    internal static float[]? Numbers(string text, int count = 0)
    {
        var words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (count > 0 && words.Length != count)
            return null;
        var numbers = new float[words.Length];
        // One bad word refuses the whole text, so no half-read value gets out.
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return numbers;
    }

    /// <summary>The text that <see cref="Parse"/> reads back.</summary>
    public static string Format(object value) => value switch
    {
        Vector2 v => FormattableString.Invariant($"{v.X} {v.Y}"),
        Vector3 v => FormattableString.Invariant($"{v.X} {v.Y} {v.Z}"),
        Vector4 v => FormattableString.Invariant($"{v.X} {v.Y} {v.Z} {v.W}"),
        Quaternion v => FormattableString.Invariant($"{v.X} {v.Y} {v.Z} {v.W}"),
        Rect r => FormattableString.Invariant($"{r.X} {r.Y} {r.Width} {r.Height}"),
        DateTime or DateTimeOffset => ((IFormattable)value).ToString("O", CultureInfo.InvariantCulture),
        IFormattable f => f.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };
}
