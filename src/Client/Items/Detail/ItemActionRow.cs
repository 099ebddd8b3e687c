/*
 * Shows an action as an icon and a word, and runs it when the button is pressed.
 */
using Ardo.Ui;

namespace Ardo.Items;

public sealed class ItemActionRow : Row<ItemAction>
{
    public Button m_button = null!;
    public Sprite m_sign = null!;
    public Label m_word = null!;

    protected override void Show(ItemAction action)
    {
        (m_sign.SpriteName, m_word.Text) = (action.Sign, action.Word);
        // Without a reason, as for a potion of another class, the button is only switched off.
        if (!action.Enabled && action.DisabledReason is { Length: > 0 } reason) m_button.DisabledReason = reason;
        else m_button.isEnabled = action.Enabled;
    }

    [Bound]
    void OnPress() => Data.Run();
}
