namespace Tavu.Saving;

/// <summary>Lets files written under an old type name still load. Must exist before the first of them is read.</summary>
public sealed class JsonNetTypeBinderFixer : Component
{
    [Authored] private List<AliasName> NameToTypeBinds = [];

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var binder = AJsonNetDataStorage.SerializationBinder;
        foreach (var bind in NameToTypeBinds)
            if (binder.BindToType(bind.ExistingName) is { } type)
                binder.BindNameToTypeOnly(bind.Alias, type);
            else
                Debug.LogError($"[JsonNetTypeBinderFixer] No saved type is called '{bind.ExistingName}'", this);
    }

    private struct AliasName
    {
        /// <summary>The name in old files.</summary>
        [Authored] public string Alias;

        /// <summary>The name of the same class today.</summary>
        [Authored] public string ExistingName;
    }
}
