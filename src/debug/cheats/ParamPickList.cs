/*
 * Pairs button labels with typed values, so that a debugging menu can list names and pick by index
 * without knowing the type; the pick reaches whoever set OnParamPicked.
 */
namespace Tavu.Debugging.Cheats;

/// <summary>A list of named choices for debugging.</summary>
public interface IParamPickList
{
    IReadOnlyList<string> ButtonNames { get; }
    void Pick(int index);
}

/// <summary>Offers a list of choices to whoever shows it.</summary>
public interface IParamPickListProvider
{
    IParamPickList ParamPickList { get; }
    string ParamDescription { get; }
    void ClearList();
}

public sealed class ParamPickList<T> : IParamPickList
{
    /// <summary>
    /// An index means the same choice here and in _paramList, so both grow only together.
    /// </summary>
    private readonly List<string> _buttonNames = [];
    private readonly List<T> _paramList = [];

    public Action<T>? OnParamPicked { get; set; }
    public IReadOnlyList<string> ButtonNames => _buttonNames;

    public void AddParam(string displayText, T parameter)
    {
        _buttonNames.Add(displayText);
        _paramList.Add(parameter);
    }

    public void Pick(int index)
    {
        // Past the end nothing happens.
        if (index < _paramList.Count)
            OnParamPicked?.Invoke(_paramList[index]);
    }
}
