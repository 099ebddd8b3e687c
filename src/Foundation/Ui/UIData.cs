namespace Ardo.Ui;

/// <summary>What a window leaves with the stack and gets back when it is on top again.</summary>
public class UIData;
