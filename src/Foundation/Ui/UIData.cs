namespace Ardo.Ui;

/// <summary>Base class for the state that a window saves when another one covers it, and restores when it is on top of the stack again.</summary>
public class UIData;
