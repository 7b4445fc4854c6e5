/// <summary>Turns a JSON text that the backend sent for one of its ids into a record.</summary>
public abstract class JsonBuilder<T>
{
    public abstract T Build(string jsonData, string qvNetID);
}
