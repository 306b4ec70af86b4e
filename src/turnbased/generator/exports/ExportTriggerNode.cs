using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;

/// <summary>Where the graph ends: hands a result to the game, and tells when there is a new one.</summary>
public abstract class ExportTriggerNode<TInput> : TriggerNode where TInput : class
{
    public override bool UpdateData(string outputPort) => IsDataValid();

    protected override void OnInputDataChange(string sourcePort)
    {
        DataStamp = TryGetValidInputValue<TInput?>(sourcePort, out var value, null).Data;
        if (IsDataValid())
            OnReady(value, DataStamp);
    }

    protected abstract void OnReady(TInput? value, int dataStamp);
}
