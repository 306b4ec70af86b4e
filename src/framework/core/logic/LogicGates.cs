/*
 * Evaluates a gate over a list of conditions. GetState picks one of three basic functions and
 * negates its result for NAND, NOR and XNOR. An input may itself be a gate node, which calls back
 * into GetState with the same parameters, so conditions form trees.
 */
namespace Tavu.Utils.Logic;

public enum LogicGate
{
    AND,
    OR,
    XOR,
    NAND,
    NOR,
    XNOR,
    TRUE,
    FALSE,
}

/// <summary>Inputs are asked in order, and only until the answer is known. Without inputs AND, OR and XOR are false.</summary>
public static class LogicGates
{
    public static bool GetState(LogicGate gate, IReadOnlyList<ILogicState>? inputs) => GetState(gate, inputs, LogicParams.Empty);

    /// <summary>
    /// Negation also turns the answer for missing inputs around: NAND, NOR and XNOR are true for a
    /// null or empty list.
    /// </summary>
    public static bool GetState(LogicGate gate, IReadOnlyList<ILogicState>? inputs, LogicParams logicParams) => gate switch
    {
        LogicGate.AND => AND(inputs, logicParams),
        LogicGate.OR => OR(inputs, logicParams),
        LogicGate.XOR => XOR(inputs, logicParams),
        LogicGate.NAND => !AND(inputs, logicParams),
        LogicGate.NOR => !OR(inputs, logicParams),
        LogicGate.XNOR => !XOR(inputs, logicParams),
        LogicGate.TRUE => true,
        LogicGate.FALSE => false,
        _ => throw new ArgumentOutOfRangeException(nameof(gate), gate, null),
    };

    public static bool AND(IReadOnlyList<ILogicState>? inputs, LogicParams logicParams)
    {
        // With a null list the comparison is false, so the loop is skipped.
        for (var i = 0; i < inputs?.Count; i++)
            if (!inputs[i].GetState(logicParams))
                return false;
        return inputs?.Count > 0;
    }

    public static bool OR(IReadOnlyList<ILogicState>? inputs, LogicParams logicParams)
    {
        for (var i = 0; i < inputs?.Count; i++)
            if (inputs[i].GetState(logicParams))
                return true;
        return false;
    }

    /// <summary>True when exactly one input is.</summary>
    public static bool XOR(IReadOnlyList<ILogicState>? inputs, LogicParams logicParams)
    {
        var found = 0;
        // A second true input settles the answer, so three true inputs give false, unlike a parity
        // check.
        for (var i = 0; i < inputs?.Count && found < 2; i++)
            if (inputs[i].GetState(logicParams))
                found++;
        return found == 1;
    }
}
