namespace Tavu.TurnBasedGame.Units;

/// <summary>The room for other units inside a unit.</summary>
public class EntityContainerBehaviourInUnit : BaseEntityContainerBehaviour
{
    public override bool TryGetWorldPosition(out Vector3 position)
    {
        position = Transform.Position;
        return true;
    }
}
