/*
 * Spins wheels of several sizes to each of their prizes and measures, from positions and rotations
 * in the scene, whether the drawn prize ends at the pointer. A second test covers the wheel that
 * lies on the ground as a pickup, which opens its window on touch and is gone after the window
 * closes.
 */
using System.Reflection;
using Engine.Ui;
using Larkmere.Tests.Levels;
using Larkmere.Tests.MatchUi;
using Shop;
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
        // The amounts run from 1 to the count, so the number shown on a prize also tells its
        // index: drawn 0 shows 1.
        var prizes = Enumerable.Range(1, count).Select(value => new SingleLuckyWheelPoolMember { RewardType = LuckyWheelRewardType.MetaCurrency, CurrencyReward = new CurrencyAmountInt("PremCurr", value) }).ToArray();
        var pointer = wheel.Transform.FindChild("Pointer")!;
        for (var drawn = 0; drawn < count; drawn++)
        {
            wheel.SetupSegments(prizes, [Color.White, Color.Black]);
            Host.Step();
            var turning = wheel.StartRoutine(wheel.WheelSpinningAnimation(drawn));
            Assert.True(Host.StepUntil(() => !turning.IsRunning, 10));

            var shown = wheel.Transform.GetBelowAll<LuckyWheelReward>();
            // The winner is found by distance alone, so a wheel that stops at the wrong angle
            // cannot pass by naming the right prize.
            var won = shown.MinBy(prize => Vector3.Distance(prize.Transform.FindChild("Picture")!.Position, pointer.Position))!;
            Assert.Equal(prizes[drawn], won.Reward);
            Assert.Equal($"{drawn + 1}", won.Transform.FindChild("Number")!.Require<Text>().Value);
            // Well within its ground, which is drawn clockwise from its own upward direction.
            var ground = wheel.Transform.GetBelowAll<LuckyWheelSegment>()[drawn].Transform.FindChild("Segment")!;
            // The rotation as a share of one segment: with 4 segments of 90 degrees, 45 gives 0.5,
            // the middle, and 27 to 63 degrees are accepted.
            var pointed = Maths.ToEuler(ground.Rotation).Z / (360f / count);
            Assert.InRange(pointed, 0.3f, 0.7f);
            Assert.Equal(1f / count, ground.Require<Image>().FillAmount);
        }
    }

    [Fact]
    public void A_wheel_on_the_ground_is_for_the_first_touch_of_the_player()
    {
        var wheel = new SceneObject("Wheel");
        var (ground, token) = (wheel.Add<BoxCollider>(), new SceneObject("Token").Add<BoxCollider>());
        var pickup = wheel.Add<LuckyWheel>();
        typeof(LuckyWheel).GetField("_windowDefinition", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(pickup, Assets.Load<WindowDefinition>("WindowIntro"));
        Physics.ReportContact(ground, token);
        // A touch without the player's tag opens nothing and must not use up the pickup.
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);
        token.SceneObject.Tag = "Player";
        Physics.ReportContact(ground, token);
        Physics.ReportContact(ground, token);
        Host.StepSeconds(1);
        // Single throws unless exactly one window is open, so it also proves that the second touch
        // by the player opened no other.
        VevIvaz.WindowManager.CloseWindowImmediately(VevIvaz.WindowManager.OpenedWindows.Single());
        Host.Step();
        Assert.False(wheel.Exists());
    }
}
