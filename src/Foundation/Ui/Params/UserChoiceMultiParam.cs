namespace Ardo.Ui;

/// <summary>Players who stand close together.</summary>
public readonly record struct UserChoiceMultiParam(List<int> listInstantId);
