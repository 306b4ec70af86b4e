namespace Tavu.Modules;

/// <summary>Gives its object a value of the present skin when it is created. Without a skin the object keeps its authored look.</summary>
public abstract class AVivaRudizuzSwitcher : Component
{
    public abstract void SwitchByVivaRudizuzSkin(VivaRudizuzSkin skin);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (VivaRudizuz.GetCurrentSkin() is { } skin)
            SwitchByVivaRudizuzSkin(skin);
    }
}

public abstract class AVivaRudizuzSwitcher<TSkin, TValue> : AVivaRudizuzSwitcher where TSkin : VivaRudizuzSkin
{
    public abstract AVivaRudizuzSkinReference<TSkin, TValue>? Reference { get; }

    /// <summary>What the reference is called in messages.</summary>
    protected abstract string ReferenceKind { get; }

    public override void SwitchByVivaRudizuzSkin(VivaRudizuzSkin skin)
    {
        if (Reference is not { } reference)
            Debug.LogError($"No {ReferenceKind} selected!", this);
        else if (VivaRudizuzSkinUtility.TryGetValue(skin as TSkin, reference, out var value))
            Apply(value);
        else
            Debug.LogError(MissingValueMessage(skin.AssetName, reference.AssetName), this);
    }

    protected abstract void Apply(TValue value);

    protected virtual string MissingValueMessage(string skin, string reference) =>
        $"Viva Rudizuz skin '{skin}' has no defined value for {ReferenceKind} '{reference}'";
}
