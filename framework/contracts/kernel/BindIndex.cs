/*
 * Joins contract type and optional id into one value that can serve as a dictionary key.
 */
namespace Vantor.IoC;

/// <summary>The key of a binding. Ids are compared by their text.</summary>
public readonly struct BindIndex(Type? type, object? id) : IEquatable<BindIndex>
{
    public BindIndex(IBinding binding) : this(binding.contractType, binding.id) { }

    public Type? type { get; } = type;
    public object? id { get; } = id;

    /// <summary>
    /// The ids 5 and "5" are equal under the same type, while a null id equals only null.
    /// </summary>
    public bool Equals(BindIndex other) =>
        type == other.type && (id is null ? other.id is null : other.id is not null && id.ToString() == other.id.ToString());

    public override bool Equals(object? obj) => obj is BindIndex other && Equals(other);

    /// <summary>
    /// Must hash the id's text, as Equals compares it: hashing the object itself could part 5 from
    /// "5" and make lookups miss.
    /// </summary>
    public override int GetHashCode() =>
        (type is null ? 0 : unchecked(type.GetHashCode() * 397)) ^ (id?.ToString()?.GetHashCode() ?? 0);

    public static bool operator ==(BindIndex left, BindIndex right) => left.Equals(right);
    public static bool operator !=(BindIndex left, BindIndex right) => !left.Equals(right);

    public override string ToString() => $"Type: <b>{type?.Name}</b> Id: <b>{id}</b> HashCode: <b>{GetHashCode()}</b>";
}
