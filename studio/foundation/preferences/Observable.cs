/*
 * Holds one value and tells its observers, without arguments, when the Value setter replaces it
 * with a different one. A subclass that writes the value field directly changes it in silence,
 * which is how ObservablePref loads. Find reaches such an object from text alone, going by
 * reflection from a type name to its singleton and on to the named property.
 */
using System.Reflection;

public delegate void ValueChangedEvent();

/// <summary>A value that tells when it changes. Setting what is there already tells nobody.</summary>
public class Observable<T>
{
    protected T value;
    protected ValueChangedEvent? onValueChanged;

    public Observable() : this(default!) { }
    public Observable(T value) => this.value = value;

    public T Value
    {
        get => value;
        set
        {
            // The default comparer copes with null. A reference type without its own Equals counts
            // as changed only when another object is set, so altering the held object in place
            // tells nobody.
            if (EqualityComparer<T>.Default.Equals(this.value, value)) return;
            this.value = value;
            onValueChanged?.Invoke();
        }
    }

    public void AddObserver(ValueChangedEvent observer) => onValueChanged += observer;
    public void RemoveObserver(ValueChangedEvent observer) => onValueChanged -= observer;

    public static implicit operator T(Observable<T> observable) => observable.value;

    public override string ToString() => value?.ToString() ?? "";

    /// <summary>An observable property of a scene singleton, by name: "Type.Property".</summary>
    public static Observable<T> Find(string parameter)
    {
        ArgumentNullException.ThrowIfNull(parameter);
        // Splitting at the last dot leaves a namespace with the type: "Bellhaven.Shop.Coins" gives
        // "Bellhaven.Shop" and "Coins".
        var dot = parameter.LastIndexOf('.');
        if (dot < 0) throw new ArgumentException("Parameter must be of the form (Type.Property)", nameof(parameter));
        var (typeName, name) = (parameter[..dot], parameter[(dot + 1)..]);

        var type = AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(typeName)).FirstOrDefault(found => found is not null)
            ?? throw new ArgumentException($"Type ({typeName}) not defined", nameof(parameter));
        // Without FlattenHierarchy, an Instance that is declared static on a base class would not
        // be found.
        var singleton = type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)
            ?? throw new ArgumentException($"No public static property (Instance) found in ({type})", nameof(parameter));
        var instance = singleton.GetValue(null) ?? throw new NullReferenceException($"Property (Instance) in ({type}) was null");
        var property = type.GetProperty(name, BindingFlags.Public | BindingFlags.Instance)
            ?? throw new ArgumentException($"No public property ({name}) found in ({type})", nameof(parameter));

        object? found;
        try
        {
            found = property.GetValue(instance);
        }
        catch (Exception failure)
        {
            throw new InvalidCastException($"Property (Instance) in ({type}) could not be cast to ({type})", failure);
        }
        // Subclasses match too, so an ObservablePrefInt is found as Observable<int>, but not as
        // Observable<float>.
        return found switch
        {
            null => throw new NullReferenceException($"Property ({name}) in ({type}) was null"),
            Observable<T> observable => observable,
            _ => throw new InvalidCastException($"Property ({name}) in ({type}) of type ({found.GetType()}) could not be cast to ({typeof(Observable<T>)})"),
        };
    }
}
