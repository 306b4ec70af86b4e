/*
 * Claims rewards through wallet claimers and compares the gold that is owned with the gold that is
 * shown. A loud claim moves both numbers at once; a silent one moves only the owned amount and
 * leaves an update object, which brings the display up later. Most tests use _claimer, which
 * starts with a loud wallet claimer alone, so nothing can pay out a Sword until a claimer for it
 * is added.
 */
using Tavu.Offers;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;
using Xunit;

namespace Larkmere.Tests.Rewards;

public class ClaimTests : RewardFixture
{
    private readonly MultiRewardClaimer _claimer;

    public ClaimTests() => _claimer = new MultiRewardClaimer(new WalletRewardClaimer(Purse, claimSilently: false));

    private (int Owned, int Shown) GoldNow => (Purse.GetCurrencyPocket<int>(Gold)!.Value, Purse.GetCurrencyPocket<int>(Gold)!.DisplayValue);

    [Fact]
    public void Each_part_of_a_reward_is_paid_once()
    {
        var reward = Joined(GoldReward(10), new Sword(), new OfferInstance("offer", Joined(GoldReward(5))), new EmptyRewardInstance());

        Assert.False(_claimer.IsFullyClaimable(reward));
        // A joined reward is paid as far as possible: 10 gold and the 5 inside the offer arrive,
        // while the sword keeps the whole from being claimed.
        Assert.False(_claimer.TryClaim(reward));
        Assert.Equal((15, 15), GoldNow);
        Assert.Equal([true, false, true, true], reward.Rewards.Select(entry => entry.IsClaimed));

        _claimer.RewardClaimers.Add(new SwordClaimer());
        // Only the sword is still open. The parts already marked as claimed are passed over, so
        // the gold stays at 15.
        Assert.True(_claimer.TryClaim(reward));
        Assert.True(reward.IsClaimed);
        Assert.Equal((15, 15), GoldNow);

        // The reset reaches the gold inside the offer as well, so the next claim pays 10 + 5 again
        // and ends at 30.
        reward.ResetClaimedState();
        Assert.True(_claimer.TryClaim(reward));
        Assert.Equal((30, 30), GoldNow);
    }

    [Fact]
    public void A_currency_that_the_wallet_does_not_hold_is_not_claimed()
    {
        // Without this the wallet could make a pocket for the gold by itself, and the claim would
        // have somewhere to go.
        Purse.AutoCreatePockets = false;
        var reward = GoldReward(10);
        Assert.False(_claimer.TryClaim(reward));
        Assert.False(reward.IsClaimed);
    }

    [Fact]
    public void A_silent_claim_is_seen_when_its_amounts_fly_in()
    {
        var claimer = new WalletRewardClaimer(Purse, claimSilently: true);
        var reward = Joined(GoldReward(10), GoldReward(5));
        // The collector has to be open before the claim, as it gathers the updates that arise
        // during its lifetime. They are the same ones that the rewards keep.
        using (var collector = claimer.GetNewUpdatedCurrencyCollector())
        {
            Assert.True(new MultiRewardClaimer(claimer).TryClaim(reward));
            Assert.Equal(reward.Rewards.Cast<ICurrencyRewardInstance>().Select(entry => entry.UpdateCurrencyDisplayValue), collector.UpdatedCurrencies);
        }
        Assert.Equal((15, 0), GoldNow);

        var flights = new List<Vector3?>();
        Purse.SignalOnAnimatedValueChange.AddListener((_, _, from) => flights.Add(from));
        // Each of the two gold rewards flies in by itself, both from the point given here; they
        // are not added up to one flight of 15.
        reward.AnimateClaimedCurrencies(Vector3.UnitX);

        Assert.Equal([Vector3.UnitX, Vector3.UnitX], flights);
        Assert.Equal("[10 gold, 5 gold]", Say(reward));
    }

    [Fact]
    public void A_listener_that_fails_holds_up_neither_a_payment_nor_its_saving()
    {
        var reward = GoldReward(10);
        Purse.SignalOnCurrencyChange.AddListener((_, _) => throw new InvalidOperationException("counter"));
        Purse.SignalOnCurrencyDisplayValueChange.AddListener((_, _) => throw new InvalidOperationException("number"));
        Host.Expect("counter");
        Host.Expect("number");

        // Both listeners throw during this claim, and their errors are only logged. The reward
        // must still end up marked as claimed, or the next call would pay it a second time.
        Assert.True(_claimer.TryClaim(reward));
        Assert.False(_claimer.TryClaim(reward));
        Assert.Equal((10, 10), GoldNow);
        Assert.Equal(DirtyFlag.OnEndOfFrame, SaveObject.DirtyFlag);
    }

    /// <summary>
    /// The fake claimer leaves the owned gold at 0 in both cases. Loudly, the display shows 10 at
    /// once; silently, it stays at 0 until the update is applied.
    /// </summary>
    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 0)]
    public void A_reward_that_was_paid_elsewhere_moves_only_the_number_on_the_screen(bool silently, int shown)
    {
        var reward = GoldReward(10);
        Assert.True(new FakeWalletRewardClaimer(Purse, silently).TryClaim(reward));
        Assert.Equal((0, shown), GoldNow);

        // After a loud claim this must change nothing: a second application would show 20.
        reward.UpdateCurrencyDisplayValue?.ApplyToDisplayValue();
        Assert.Equal((0, 10), GoldNow);
    }

    [Fact]
    public void The_service_pays_all_or_nothing_where_it_is_told_to()
    {
        new SceneObject("Bank").Add<CurrencyManager>();
        var service = new SceneObject("Claimer").Add<GlobalCurrencyClaimer>();
        service.Initialize(new(Purse, false), new(Purse, true));
        var reward = Joined(GoldReward(10), new Sword());

        Host.Expect("unable to claim entire reward");
        // With the condition set, the sword that nobody can pay holds back the gold too, and no
        // list of updates is given out.
        Assert.False(service.TryClaimSilently(reward, claimAllCondition: true, out var updated));
        Assert.Null(updated);
        Assert.Equal((0, 0), GoldNow);

        // Without the condition the gold is paid, yet the result is still false because the sword
        // is left over. The caller has to look at the updates even then, or the display would stay
        // behind.
        Assert.False(service.TryClaimSilently(reward, claimAllCondition: false, out updated));
        Assert.Single(updated!).ApplyToDisplayValue();
        Assert.Equal((10, 10), GoldNow);
    }

    private sealed class SwordClaimer : ARewardClaimer<Sword>
    {
        public override bool IsFullyClaimable(IRewardInstance reward) => reward is Sword;
        /// <summary>
        /// The single equals sign is meant: it marks the sword as claimed and yields true. For a
        /// reward that is no sword the cast fails and nothing is marked.
        /// </summary>
        public override bool TryClaim(IRewardInstance reward) => TryCastToTargetInstance(reward, out var sword) && (sword.IsClaimed = true);
        public override void Dispose() { }
    }
}
