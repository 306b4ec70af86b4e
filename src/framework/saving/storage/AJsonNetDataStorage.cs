using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Tavu.Modules;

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
    /// <param name="refillsLists">Replaces the items of a list that is loaded again instead of adding to them.</param>
    public static JsonSerializer CreateSerializer(bool refillsLists = false)
    {
        var serializer = new JsonSerializer
        {
            SerializationBinder = SerializationBinder,
            TypeNameHandling = TypeNameHandling.Auto,
            MissingMemberHandling = MissingMemberHandling.Ignore,
            ContractResolver = refillsLists ? SaveContractResolver.Refilling : SaveContractResolver.Adding,
        };
        serializer.Error += OnError;
        serializer.Converters.Add(GlobalDataAssetConverter);
        return serializer;
    }

    /// <summary>Finds out how all that has a name in files is written where lists are refilled: the first save of such a store would take ten times as long. Any thread may call it.</summary>
    public static void PrepareRefilling() => SaveContractResolver.Refilling.Prepare(SerializationBinder.NamedTypes);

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

    /// <summary>
    /// Leaves out the record of a list that cannot be read, and goes on with the next. Where the text itself is broken there is no next one.
    /// Joined conditions go with the record they belong to: without one of them they would open what must stay closed.
    /// </summary>
    private static void OnError(object? sender, ErrorEventArgs arguments)
    {
        var context = arguments.ErrorContext;
        if (arguments.CurrentObject is not IList or List<ICondition> || context.Error is JsonReaderException)
            return;
        var isUnknownType = context.Error.InnerExceptionsAndSelf().OfType<JsonSerializationBinderException>().Any();
        context.Handled = IgnoreMissingTypeInBinder || !isUnknownType;
        var problem = isUnknownType ? "Unable to bind type" : "Unable to read a record";
        var ignoring = context.Handled ? " - IGNORING" : "";
        Debug.LogError($"{Header}{problem}{ignoring}. Path: {context.Path} Msg: {SaveReading.Describe(context.Error)}");
        SaveReading.HasLeftOut = true;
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
