namespace Ardo.Ui;

/// <summary>Buttons whose action changes, for example from "Equip" to "Unequip".</summary>
public static class ActionButtons
{
    /// <summary>Shows the name of a button's action. If the action has changed, the second click of a double click is ignored.</summary>
    public static void ShowAction(this Button button, Label caption, string action)
    {
        if (caption.Text != action) UIManager.Instance?.ResetReadTime(button.Node);
        caption.Text = action;
    }
}
