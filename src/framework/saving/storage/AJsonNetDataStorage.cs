using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Tavu.Saving;

/// <summary>Owns the serializer that the stores share. A kind of store that needs other settings makes its own with <see cref="CreateSerializer"/>.</summary>
public abstract class AJsonNetDataStorage(string saveID, string? keyString, string extension = "dat") : ADataStorage(saveID, keyString, extension)
{
    private const string Header = "[AJsonNetDataStorage] ";

    private static readonly System.Threading.Lock CreationLock = new();
    private static JsonSerializer? _jsonSerializer;
    private static JsonTypeNameSerializationBinder? _binder;

    /// <summary>Leaves out list elements of an unknown type instead of ending the read.</summary>
    public static bool IgnoreMissingTypeInBinder { get; set; } = true;

    /// <summary>Ends the read of a text at the first member that its class does not have, with a warning.</summary>
    public static bool WarnAboutMissingMember { get; set; }

    /// <summary>Names the data assets in this store's file.</summary>
    protected DataAssetDictionary? CustomDictionary;

    public static DataAssetConverter GlobalDataAssetConverter { get; private set; } = new();

    public static JsonSerializer GlobalJsonSerializer
    {
        get
        {
            GlobalData.Load(); // Its definitions are what the serializer names in the files.
            lock (CreationLock)
                return _jsonSerializer ??= CreateSerializer();
        }
    }

    public static JsonTypeNameSerializationBinder SerializationBinder
    {
        get
        {
            lock (CreationLock)
                return _binder ??= new JsonTypeNameSerializationBinder();
        }
    }

    /// <summary>A serializer with the common settings, names and asset references. It does not know the definitions yet.</summary>
    public static JsonSerializer CreateSerializer()
    {
        var serializer = new JsonSerializer
        {
            SerializationBinder = SerializationBinder,
            TypeNameHandling = TypeNameHandling.Auto,
            MissingMemberHandling = MissingMemberHandling.Ignore,
        };
        serializer.Error += OnError;
        serializer.Converters.Add(GlobalDataAssetConverter);
        return serializer;
    }

    /// <summary>Teaches the shared serializer a converter unless it has one of the same class.</summary>
    public static void AddConverterIfNotAvailable(JsonConverter converter, bool prepend = false)
    {
        var serializer = GlobalJsonSerializer;
        lock (serializer)
        {
            if (serializer.Converters.Any(known => known.GetType() == converter.GetType()))
                return;
            serializer.Converters.Insert(prepend ? 0 : serializer.Converters.Count, converter);
        }
    }

    public static void RemoveConverter(JsonConverter converter)
    {
        var serializer = GlobalJsonSerializer;
        lock (serializer)
            serializer.Converters.Remove(converter);
    }

    /// <summary>The text that a save would write; nothing is written.</summary>
    public abstract string ExternalSaveData(bool disableEncryption, bool indented);

    /// <summary>Fills the save object from a text that did not come from its file.</summary>
    public abstract bool ExternalLoadData(string data, bool overrideExisting, bool disableEncryption);

    private static void OnError(object? sender, ErrorEventArgs arguments)
    {
        var context = arguments.ErrorContext;
        var isOwnListElement = arguments.CurrentObject == context.OriginalObject && context.OriginalObject is IList;
        if (!isOwnListElement || !context.Error.InnerExceptionsAndSelf().OfType<JsonSerializationBinderException>().Any())
            return;
        var ignoring = IgnoreMissingTypeInBinder ? " - IGNORING" : "";
        Debug.LogError($"{Header}Unable to bind type{ignoring}. Path: {context.Path} Msg: {context.Error.Message}");
        context.Handled = IgnoreMissingTypeInBinder;
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        _jsonSerializer = null;
        _binder = null;
        GlobalDataAssetConverter = new();
        IgnoreMissingTypeInBinder = true;
        WarnAboutMissingMember = false;
    }
}
