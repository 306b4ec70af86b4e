using Tavu.Currency;
using Tavu.Rewards;

namespace Levels;

/// <summary>Pays currencies and experience into what the player owns, from the moment on at which his money is there.</summary>
public sealed class PlayerRewardClaimer : GlobalCurrencyClaimer
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<ICurrencyManager>(Initialize);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ICurrencyManager>(Initialize);
        base.WhenDestroyed();
    }

    private void Initialize(ICurrencyManager currencies)
    {
        Initialize(new WalletRewardClaimer(currencies.GlobalWallet, claimSilently: false), new WalletRewardClaimer(currencies.GlobalWallet, claimSilently: true));
        var experience = new ExperiencePointsRewardClaimer();
        RewardClaimer.RewardClaimers.Add(experience);
        SilentRewardClaimer.RewardClaimers.Add(experience);
    }
}
