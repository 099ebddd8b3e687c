/*
 * Fills a list row from one SocialData with face, name, level and the time he was last connected,
 * and swaps the ask button for a marker once he is deployed.
 */
using Ardo.Data;
using Ardo.Social;
using Ardo.Ui;
using unit_meta;

namespace Ardo.Progression;

/// <summary>Somebody who might help, and when he was about last.</summary>
public sealed class SpecializationSocialItem : Row<SocialData>
{
    const int LEVEL = 51797;

    static readonly Color s_here = new(0.49f, 0.76f, 0.02f), s_away = new(0.8f, 0.74f, 0.56f);

    public Sprite m_sprFace = null!;
    public Label m_lblName = null!, m_lblLevel = null!, m_lblSeen = null!;

    /// <summary>Asks him; in its place stands that he is here already.</summary>
    public Button m_btnAsk = null!;
    public Node m_objEquip = null!;

    protected override void Show(SocialData data)
    {
        m_sprFace.SpriteName = Faces.OfUnit(MetaTable.Instance.Get<unit_data>(data.UnitMetaId));
        m_lblName.Text = Label.Escape(data.CharacterName);
        m_lblLevel.Text = LocalizeText.Translation(LEVEL, data.CharacterLevel);
        m_lblSeen.Text = TimeManager.GetConnectTimeText(data.IsConnect, data.LastLogoutDate);
        m_lblSeen.Color = data.IsConnect ? s_here : s_away;
        // IsEquip alone decides between the button and the marker, so exactly one of them is
        // active, whether he is online or not.
        m_btnAsk.Active = !data.IsEquip;
        m_objEquip.Active = data.IsEquip;
    }

    [Bound]
    void OnClickAsk() => Node.GetAbove<SpecializationSocialPopup>()?.OnChoose(Data);
}
