namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A step that computes at once, on the thread that asks for its result.</summary>
public abstract class StageNode<TResult> : TexturePreviewTriggerNode<TResult> where TResult : class
{
    public override bool UpdateData(string outputPort)
    {
        if (!IsDataValid() && Generate() is { } result)
            (Result, DataStamp) = (result, NodeStamp);
        return IsDataValid();
    }

    /// <summary>Null while an input is missing.</summary>
    protected abstract TResult? Generate();
}
