/*
 * Checks the menu's music and that coins added one per frame do not each make a sound.
 */
using Tavu.Currency;
using Xunit;

namespace Larkmere.Tests.Menus;

public sealed class MenuSoundTests : StartedGameFixture
{
    [Fact]
    public void The_menu_has_its_music_and_coins_rattle_where_they_are_counted()
    {
        AwaitMenu();
        Assert.Equal("MenuView", Host.PlayedList);
        Host.StepSeconds(2);
        var gold = Assets.Load<CurrencyDefinitionInt>("CurrencyGold").GetGlobalPocket()!;
        // The list holds all sounds played so far, so only the growth from here on is judged.
        var before = Rattles.Count;
        for (var coin = 0; coin < 60; coin++)
        {
            ((ACurrencyPocket<int>)gold).Add(1).ApplyToDisplayValue();
            Host.Step();
        }
        // 60 coins in 60 frames may give 9 or 10 sounds, about one in six frames.
        Assert.InRange(Rattles.Count - before, 9, 10);
    }

    private List<float> Rattles => [.. Host.PlayedSounds.Where(sound => sound.Group.SceneObject.Name == "CoinsBag").Select(sound => sound.Pitch)];
}
