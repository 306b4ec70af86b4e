/*
 * Spins the shop's wheel to each possible prize, for several numbers of segments, and checks the
 * picture nearest the pointer as well as the angle of the ground below it. One wheel is set up
 * anew for each draw, so leftovers of an earlier round would spoil the lookups.
 */
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.MatchUi;
using Shop;
using Tavu.Currency;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>Whatever the wheel looks like, it stops with the prize that was drawn below its pointer.</summary>
public class PrizeWheelTests : LevelFixture
{
    protected override float FrameSeconds => 0.1f;

    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(8)]
    public void The_drawn_prize_lies_below_the_pointer(int count)
    {
        var wheel = EngineObject.Copy(Assets.Load<PrizeWheel>("shop/Wheel")!, new SceneObject("Stand", rect: true).Transform);
        // Amounts run from 1 to count, so the prize at index 2 shows a 3 and no two can be
        // confused.
        var prizes = Enumerable.Range(1, count).Select(value => new SingleLuckyWheelPoolMember { RewardType = LuckyWheelRewardType.MetaCurrency, CurrencyReward = new CurrencyAmountInt("PremCurr", value) }).ToArray();
        var pointer = wheel.Transform.FindChild("Pointer")!;
        for (var drawn = 0; drawn < count; drawn++)
        {
            wheel.SetupSegments(prizes, [Color.White, Color.Black]);
            Host.Step();
            var turning = wheel.StartRoutine(wheel.WheelSpinningAnimation(drawn));
            Assert.True(Host.StepUntil(() => !turning.IsRunning, 10));

            var shown = wheel.Transform.GetBelowAll<LuckyWheelReward>();
            var won = shown.MinBy(prize => Vector3.Distance(prize.Transform.FindChild("Picture")!.Position, pointer.Position))!;
            Assert.Equal(prizes[drawn], won.Reward);
            Assert.Equal($"{drawn + 1}", won.Transform.FindChild("Number")!.Require<Text>().Value);
            // Well within its ground, which is drawn clockwise from its own upward direction.
            var ground = wheel.Transform.GetBelowAll<LuckyWheelSegment>()[drawn].Transform.FindChild("Segment")!;
            // The angle as a share of one segment: with 6 segments each spans 60 degrees, so 30
            // gives 0.5, the middle, and the range allows 18 to 42.
            var pointed = Maths.ToEuler(ground.Rotation).Z / (360f / count);
            Assert.InRange(pointed, 0.3f, 0.7f);
            Assert.Equal(1f / count, ground.Require<Image>().FillAmount);
        }
    }
}
