using Ardo.Ui;

namespace Ardo.Items;

/// <summary>The further values of a jewel. After a polish the new ones stand beside them, and wait for the player's word.</summary>
public sealed class SocketOptionPanel : Component
{
    public RowPool<JewelOption> m_gridNow = null!;
    public Label m_labelNowCombatPower = null!, m_labelCombat = null!;
    public Sprite m_spriteCombat = null!;

    /// <summary>Shown while new values wait.</summary>
    public Node m_objWorking = null!;

    SocketUI_Polishing? m_form;

    public void Show(SocketUI_Polishing form)
    {
        m_form = form;
        m_gridNow.Fill(form.Options);
        (int now, int change) = form.Power;
        m_labelNowCombatPower.Text = now.ToString("n0");
        m_objWorking.Active = m_labelCombat.Active = m_spriteCombat.Active = form.IsWaiting;
        m_labelCombat.Text = Math.Abs(change).ToString("n0");
        m_labelCombat.Color = change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
        m_spriteCombat.SpriteName = StatArrow.GetArrowSpriteName(change);
    }

    [Bound]
    void OnApply() => m_form?.Confirm(apply: true);

    [Bound]
    void OnCancel() => m_form?.Confirm(apply: false);
}
