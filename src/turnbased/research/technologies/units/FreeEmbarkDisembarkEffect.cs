using Newtonsoft.Json;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Its units may go on, or act, in the turn in which they board or land. Read from a saved match, it frees all four.</summary>
[JsonTypeName("FreeEmbDisMCEff"), JsonObject(MemberSerialization.OptIn)]
public sealed class FreeEmbarkDisembarkEffect : AEffect
{
    /// <summary>Boarding leaves the points for further ways.</summary>
    [Authored] public bool FreeEmbarkMoveAction = true;
    /// <summary>Boarding leaves the points for attacks and the like.</summary>
    [Authored] public bool FreeEmbarkAction = true;
    /// <summary>Landing leaves the points for further ways.</summary>
    [Authored] public bool FreeDisembarkMoveAction = true;
    [Authored] public bool FreeDisembarkAction = true;

    public override IEffect GetCopy()
    {
        var copy = new FreeEmbarkDisembarkEffect();
        CopyValuesTo(copy);
        return copy;
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is not FreeEmbarkDisembarkEffect target)
            return;
        target.FreeEmbarkMoveAction = FreeEmbarkMoveAction;
        target.FreeEmbarkAction = FreeEmbarkAction;
        target.FreeDisembarkMoveAction = FreeDisembarkMoveAction;
        target.FreeDisembarkAction = FreeDisembarkAction;
    }
}
