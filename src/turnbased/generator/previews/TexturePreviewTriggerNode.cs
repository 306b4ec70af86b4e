using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A step with one result, which can be looked at as a small picture.</summary>
public abstract class TexturePreviewTriggerNode<TResult> : TriggerNode where TResult : class
{
    /// <summary>The newest there is; the stamps tell whether it is up to date.</summary>
    protected TResult? Result { get; set; }

    /// <summary>Drawn whenever it is asked for; null while there is no result.</summary>
    [Output] public TextureColorData? PreviewTextureData => UpdateData("") && Result != null ? OnRequestTextureColorData(Result) : null;

    public override void Clear()
    {
        base.Clear();
        Result = null;
    }

    protected virtual TextureColorData? OnRequestTextureColorData(TResult result) => null;
}
