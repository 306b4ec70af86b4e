namespace Engine.Ui;

/// <summary>Answers for the placeholders in translated texts of its scene object; null when it does not know the name.</summary>
public interface IParameterProvider
{
    string? GetParameterValue(string name);
}
