/*
 * Fills one row of the attacker list in the death window from a ColosseumAttackerInfo: name,
 * damage with its percentage, class picture, and a title that tells the killer from the other
 * attackers.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>One of the player's attackers, with his share of the damage.</summary>
public sealed class ColosseumUI_DieItem : Row<ColosseumAttackerInfo>
{
    const int KILLER = 901021724, HELPER = 901021725;

    public Label m_lblNickname = null!, m_lblDamage = null!, m_labelTitle = null!;
    public Sprite m_sprCharThumb = null!;

    protected override void Show(ColosseumAttackerInfo info)
    {
        m_lblNickname.Text = Label.Escape(info.nickName);
        m_lblDamage.Text = $"{UiFormat.Number(info.damage)} ({info.Share}%)";
        m_sprCharThumb.SpriteName = GameDataFunc.GetThumbnail(info.eJobType, info.eSex);
        m_labelTitle.Text = LocalizeText.Translation(info.isKiller ? KILLER : HELPER);
    }
}
