/*
 * Takes an entity out of the world after its model has shrunk to nothing, with the removal in
 * HandleActionCompleted and not in the tween, so that an entity nobody can see leaves as well.
 */
using Engine.Animation;
using Tavu.Modules;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>An entity shrinks away and leaves the match.</summary>
public class DestroyOnMapSAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private readonly IMapEntity? _mapEntity;
    private readonly AWorldGraphics? _worldGraphics;
    private readonly float _time;
    private readonly bool _playParticle;

    /// <param name="time">The shrinking takes half of it. 0 removes the entity at once.</param>
    public DestroyOnMapSAction(IMapEntity? mapEntity, AWorldGraphics? worldGraphics, float time, bool playParticle)
    {
        StringID = "DestroyEntityOnMap";
        _mapEntity = mapEntity;
        _worldGraphics = worldGraphics;
        _time = time;
        _playParticle = playParticle;
    }

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        // An entity that is no IVisualMapEntity becomes null here, for which the extension answers
        // false, so it goes without a tween.
        if (_time <= 0 || !(_mapEntity as IVisualMapEntity).TryGetModelOnRevealedCell(out var model))
            return false;
        // A time of 0.6 gives a tween of 0.3.
        tween = model.TweenScale(Vector3.Zero, _time * 0.5f).Eased(Ease.InOutQuad);
        return true;
    }

    protected override void HandleActionCompleted()
    {
        // Comes before the removal, because the place for the particles is read from the cell that
        // holds the entity.
        if (_playParticle && _mapEntity?.ContainerLocation is ABaseCell { IsRevealed: true } cell)
            _worldGraphics.OrNull()?.PlayOnCellActionParticles(cell.Transform.Position);
        _mapEntity?.RemoveFromGameWorld();
    }
}
