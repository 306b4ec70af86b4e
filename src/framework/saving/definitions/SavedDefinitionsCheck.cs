namespace Tavu.Saving;

/// <summary>Finds the definitions that a save would lose, since nobody could tell them by their id when it is read.</summary>
public static class SavedDefinitionsCheck
{
    /// <summary>A line for each of them.</summary>
    public static List<string> Run()
    {
        var translators = GlobalData.GetAll<IDefinitionsTranslator>() ?? [];
        var assets = new List<DataAsset>();
        Assets.GetAll(assets);
        return [.. assets.OfType<ISavedDefinition>().Select(definition => Describe(definition, translators)).OfType<string>()];
    }

    private static string? Describe(ISavedDefinition definition, List<IDefinitionsTranslator> translators)
    {
        var (type, name) = (definition.GetType(), ((DataAsset)definition).AssetName);
        if (string.IsNullOrEmpty(definition.SaveID))
            return $"{name} ({type.Name}) has no id for saves";
        if (translators.Find(translator => translator.GetConverter().CanConvert(type)) is not { } responsible)
            return $"{name} ({type.Name}) belongs to no registry in GlobalData";
        return responsible.Knows(definition) ? null : $"{name} is not in {((DataAsset)responsible).AssetName}, or shares its id '{definition.SaveID}' with another";
    }
}
