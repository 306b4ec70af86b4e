namespace Tavu.Adverts.AdNetworkAds;

/// <summary>What the outside network offers: the units beside it, and the <see cref="IAdNetwork"/> that they ask.</summary>
public sealed class AdNetworkAdverts : AAdverts
{
    /// <summary>What the network knows this game by.</summary>
    [Authored] private string AndroidAppID = "";
    /// <summary>Otherwise <see cref="AdNetworkInitializeWithConsent"/> starts it.</summary>
    [Authored] private bool InitializeOnStart;

    public bool Initialized { get; private set; }

    /// <summary>Starts the units, also those that are switched off.</summary>
    public void Initialize()
    {
        List<AAdNetworkUnit> units = [];
        GetAll(units);
        foreach (var unit in units.OrderBy(unit => unit.Unit))
            unit.Initialize(AndroidAppID);
        Initialized = true;
    }

    /// <param name="consent">Whether adverts may be chosen by what is known of the player.</param>
    public void SetConsent(bool consent) => Require<IAdNetwork>().SetConsent(consent);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (InitializeOnStart)
            Initialize();
    }

    protected override void WhenPaused(bool paused)
    {
        base.WhenPaused(paused);
        Get<IAdNetwork>()?.SetPaused(paused);
    }
}
