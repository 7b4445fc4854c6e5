/*
 * Puts generic, typed forms over the container's look-ups and bindings, which take a Type and
 * return plain objects. Each call passes typeof(T) on and casts what comes back, so the container
 * alone decides what is bound and these members hold no state.
 */
namespace Vantor.IoC;

public static class ResolverExtensions
{
    extension(IResolver resolver)
    {
        public bool CanResolve<T>(object? id = null) where T : class => resolver.CanResolve(typeof(T), id);

        /// <summary>For services and actions, which are there whenever the installer has run.</summary>
        public T Resolve<T>() where T : class => (T)resolver.Resolve(typeof(T))!;

        public T? Resolve<T>(object? id) where T : class => (T?)resolver.Resolve(typeof(T), id);

        public T[] ResolveAll<T>() where T : class => Array.ConvertAll(resolver.ResolveAll(typeof(T)), item => (T)item);

        /// <summary>Gives an entry for each id; null where nothing is bound.</summary>
        public T?[] ResolveAll<T>(object[] ids) where T : class =>
            Array.ConvertAll(resolver.ResolveAll(typeof(T), ids), item => (T?)item);

        // The container filters by index and not by object, so each candidate is resolved by its
        // id before the predicate sees it.
        public T[] ResolveAll<T>(Func<T, bool> predicate) where T : class => Array.ConvertAll(
            resolver.ResolveAll(typeof(T), index => predicate((T)resolver.Resolve(typeof(T), index.id)!)), item => (T)item);
    }

    extension(IBinder binder)
    {
        public IBinding Bind<T>() where T : class => binder.Bind(typeof(T));
        public bool Unbind<T>(object? id = null) where T : class => binder.Unbind(typeof(T), id);
    }
}
