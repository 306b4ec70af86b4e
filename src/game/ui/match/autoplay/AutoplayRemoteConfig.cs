using Tavu.Currency;
using Tavu.Modules;

namespace UI.LevelUI;

/// <summary>Who may let others play, what it costs and how fast they play.</summary>
public sealed class AutoplayRemoteConfig
{
    /// <summary>Before it is met, autoplay is not offered at all.</summary>
    [Authored] public ICondition? EnableCondition;
    [Authored] public ICondition? UnlockPremiumOptionCondtion;
    [Authored] public ICondition? UnlockVideoOptionCondition;
    /// <summary>Opens the premium brains for one match.</summary>
    [Authored] public CurrencyAmountInt? PremiumPrice;
    /// <summary>How many matches get the basic brain for nothing.</summary>
    [Authored] public int FreeAutoplayUsesAmount;
    /// <summary>How fast a match is shown meanwhile; 1 is the speed of play by hand.</summary>
    [Authored] public float VideoAutoplayGameSpeed = 0.75f;
    /// <summary>The same once the premium brains are open.</summary>
    [Authored] public float PremiumAutoplayGameSpeed = 1;
}
