namespace Vantor.Framework;

/// <summary>Makes entities from static data, shares and counts them, and lets them go with their last user.</summary>
public interface IEntityLoaderService : IService, IInjectable
{
    /// <param name="instanceId">The data id when empty.</param>
    /// <returns>Null, after logging it, when there is no such data.</returns>
    TReturn? LoadEntity<TReturn, TData>(string dataId, string? instanceId = null)
        where TReturn : class, IEntity where TData : class, IEntityData;

    /// <summary>In the order of the ids; those without data are logged and left out.</summary>
    TReturn[] LoadEntities<TReturn, TData>(string[] dataIds)
        where TReturn : class, IEntity where TData : class, IEntityData;

    TReturn[] LoadAllEntities<TReturn, TData>()
        where TReturn : class, IEntity where TData : class, IEntityData;

    void UnloadEntities<TEntity>(TEntity[] entities) where TEntity : class, IEntity;
    void UnloadEntity<TEntity>(TEntity entity) where TEntity : class, IEntity;
}

/// <summary>Binds static data under its ids and announces it.</summary>
public interface IDataLoaderService : IService, IInjectable
{
    void LoadData(IStaticData data);
    void LoadData(IStaticData[] data);
    void ClearData(IStaticData data);
    void ClearData(IStaticData[] data);
}
