namespace Tavu.Utils.Logic;

/// <summary>What a condition needs to know; each kind of condition derives its own.</summary>
public class LogicParams
{
    public static readonly LogicParams Empty = new();
}

public interface ILogicState
{
    bool GetState(LogicParams logicParams);
}

/// <summary>An authored condition.</summary>
public abstract class BaseLogicNode : DataAsset, ILogicState
{
    public abstract bool GetState(LogicParams logicParams);
}

/// <summary>A condition on parameters of one type, so that gates cannot mix them up.</summary>
public abstract class BaseLogicNode<T> : BaseLogicNode where T : LogicParams;

/// <summary>Combines other conditions.</summary>
public class GateLogicNode<T> : BaseLogicNode<T> where T : LogicParams
{
    [Authored] public LogicGate Gate;
    [Authored] public List<BaseLogicNode> Inputs = [];

    public override bool GetState(LogicParams logicParams) => LogicGates.GetState(Gate, Inputs, logicParams);
}

/// <summary>Answers like another condition.</summary>
public class SingleLogicNode<T, U> : BaseLogicNode where T : BaseLogicNode<U> where U : LogicParams
{
    [Authored] public T Logic = null!;

    public override bool GetState(LogicParams logicParams) => Logic.GetState(logicParams);
}
