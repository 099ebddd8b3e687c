using Ardo.Ui;

namespace Ardo.Items;

public sealed class ItemActionRow : Row<ItemAction>
{
    /// <summary>Seconds in which a second click still means the first word.</summary>
    const double DOUBLE_CLICK = 0.4;

    public Button m_button = null!;
    public Sprite m_sign = null!;
    public Label m_word = null!;

    string m_strPressed = "";
    double m_fPressed = double.MinValue;

    protected override void Show(ItemAction action)
    {
        (m_sign.SpriteName, m_word.Text, m_button.isEnabled) = (action.Sign, action.Word, action.Enabled);
    }

    [Bound]
    void OnPress()
    {
        if (Data.Word != m_strPressed && Clock.RealTime - m_fPressed < DOUBLE_CLICK) return;
        (m_strPressed, m_fPressed) = (Data.Word, Clock.RealTime);
        Data.Run();
    }
}
