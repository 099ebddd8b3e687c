namespace Ardo.Ui;

/// <summary>Players who stand so close together that a click could mean any of them.</summary>
public readonly record struct UserChoiceMultiParam(List<int> listInstantId);
