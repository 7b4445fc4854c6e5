/*
 * Gives the game one entry to cloud saves and passes the work to the helpers of a CloudContext.
 * Inject builds that context and Cleanup drops it, so without one the helper properties are null
 * and save requests pass without effect. Each request first checks that saves were not disabled
 * for the session.
 */
using Nerith.CloudSaves.UserAuthentication;
using Vantor.Implementation;

namespace Nerith;

public class CloudSaveService : ICloudSaveService
{
    CloudContext? _context;
    ValidCloudLoadConditions? _validCloudLoadConditions;

    public CloudLoader? Loader => _context?.Loader;
    public CloudDeleter? Deleter => _context?.Deleter;
    public CloudUserPrefRetriever? Retriever => _context?.Retriever;
    public CloudDisabler? Disabler => _context?.Disabler;
    public bool ValidCloudLoadConditions => _validCloudLoadConditions;
    /// <summary>
    /// True as well when there is no context, because the negated pattern fails to match null.
    /// Otherwise one cause is enough: saves disabled, uploads stalled, or the cloud not open to
    /// writing.
    /// </summary>
    public bool IsStalled => _context is not { Disabler.SavesDisabledForSession: false, SaveResponse.IsStalled: false } || !CloudSyncState.MayWriteToCloud;

    public void Inject(IResolver resolver)
    {
        // The context's file writer and save responses work on files, so with any other serializer
        // no context is made.
        if (resolver.Resolve<ISerializer>() is not IFileSerializer files)
        {
            NerithLog.LogError("ISerializer is not a type of IFileSerializer! Cloud Save Service is unable to create context!");
            return;
        }
        _context = new(files, resolver.Resolve<ITimerService>(), resolver.Resolve<IActionService>(), resolver.Resolve<IUserLoginService>());
        // When the loader has swapped in another save, the serialization service must read the
        // records again.
        _context.Loader.SaveReplaced += resolver.Resolve<SerializationService>().ReloadAfterSwap;
        _validCloudLoadConditions = new(_context);
    }

    public void Initialize(Action<IService>? onInitialized = null) { }

    public void Cleanup()
    {
        _context?.Cleanup();
        _validCloudLoadConditions?.Cleanup();
        _context = null;
        _validCloudLoadConditions = null;
    }

    public void AttemptSave()
    {
        if (_context is { Disabler.SavesDisabledForSession: false }) _context.SaveResponse.AttemptSave();
    }

    public void AttemptForceSave()
    {
        if (_context is { Disabler.SavesDisabledForSession: false }) _context.ForceSaveResponse.AttemptSave();
    }

    public void SendUnsent()
    {
        if (_context is { Disabler.SavesDisabledForSession: false }) _context.SaveResponse.SendUnsent();
    }
}
