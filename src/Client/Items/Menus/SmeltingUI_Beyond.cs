namespace Ardo.Items;

/// <summary>Parts of the smelting page on which gear transcends.</summary>
public static class SmeltingUI_Beyond
{
    /// <summary>A mark on the bar of chances, and the label that tells what is added from there on.</summary>
    public readonly record struct AddTranscendRateData(Node targetObj, Label label);
}
