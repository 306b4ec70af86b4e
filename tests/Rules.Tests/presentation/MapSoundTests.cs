/*
 * Checks which sounds the player hears for events of the match, and that events which do not
 * concern him stay silent. The constructor puts the sounds and a SoundManager into the scene, and
 * Hears triggers an event and compares the names of the sounds played since.
 */
using Larkmere.Tests.Rules;
using Map.Presentation;
using Xunit;

namespace Larkmere.Tests.Presentation;

/// <summary>What a player hears of his match, and what is no business of his.</summary>
public class MapSoundTests : FightFixture
{
    private readonly SoundManager _sounds;

    public MapSoundTests()
    {
        EngineObject.Copy(Assets.Load<SceneObject>("Sounds")!);
        _sounds = new SceneObject("Reactions").Add<SoundManager>();
        _sounds.RegisterEventSoundReactions();
        // Registering a second time must not double the reactions; Hears would then find two
        // sounds where one is expected.
        _sounds.RegisterEventSoundReactions();
    }

    [Fact]
    public void Each_event_has_its_sound_once()
    {
        var (own, other) = (Put("Swordsman", 0, Human), Put("Axeman", 2, Rival));
        var third = Put("Axeman", 3, Rival);
        var water = World.Cells.First(cell => (cell.Data.TerrainTilePreset!.TerrainTags & (TerrainTag.Water | TerrainTag.Ocean)) != 0);
        water.IsRevealed = true;
        var hidden = World.Cells.First(cell => !cell.IsRevealed);

        Hears(new SelectUnitEvent(own, FromClick: true), Sounds.MetalArmorRattle);
        Hears(new CellSelectedEvent(water), Sounds.SmallWaterSplash);
        Hears(new CellSelectedEvent(Row[1]), Sounds.EmptyTileTap);
        Hears(new CellSelectedEvent(hidden));
        // A death is heard when the player's unit dies or kills. Between two rival units it stays
        // silent.
        Hears(new UnitDeathSoundReactionEvent(other, own), Sounds.UnitDeath);
        Hears(new UnitDeathSoundReactionEvent(own, null), Sounds.UnitDeath);
        Hears(new UnitDeathSoundReactionEvent(other, third));
        Hears(new UnitAttackRetaliateEvent(other, own, false), Sounds.AttackWhooshAndHit);
        Hears(new UnitEnteredDefensiveStanceEvent(own), Sounds.MetalArmorRattle);
        Hears(new UnitEnteredDefensiveStanceEvent(other));

        _sounds.SceneObject.SetActive(false);
        Hears(new SelectUnitEvent(own, FromClick: true));
    }

    [Fact]
    public void A_story_of_sounds_stays_at_its_end()
    {
        // The expected message has to be announced before the call that causes it.
        Host.Expect("is not audio group or is not set to TopToBottom");
        Sounds.PlaySequenceWithLastRepeatingVariation(Sounds.UnitHeal);
        Assert.Empty(Host.PlayedSounds);
    }

    private void Hears<T>(T mapEvent, params string[] expected) where T : IEvent
    {
        // Earlier sounds are skipped by their count. Without expected names the event must play
        // nothing at all.
        var before = Host.PlayedSounds.Count;
        Events.Trigger(mapEvent);
        Assert.Equal(expected, Host.PlayedSounds.Skip(before).Select(sound => sound.Group.SceneObject.Name));
    }
}
