/*
 * Fills the page on which a character is raised to the event's target level. SetData looks up the
 * jumping row that the event refers to and keeps it in m_jumpingMeta; SetButton then compares this
 * row with the character's level and the account's used flag. Initialize makes SetButton run again
 * on the account's callback and on level changes. OnClick_Apply only asks, and the confirmation
 * sends the request.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using jumping_meta;
using quest_meta;

namespace Ardo.Commerce;

/// <summary>Lets the player raise one character of his account to a higher level at once.</summary>
public sealed class AccessEventJumping : CbtEventList
{
    const int LEAP = 901010345, USED = 901010346, WHO = 82715, OTHER_LEVEL = 82716, SURE = 82717, MISSED = 82718;

    public Button m_btnApply = null!;
    public Label m_lblDate = null!, m_lblWho = null!;
    public List<Label> m_listBtnLabel = [];

    /// <summary>Shown when the character's level is out of the range for this event.</summary>
    public Node m_objLimitLevel = null!;

    jumping_data? m_jumpingMeta;

    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    public override void Initialize()
    {
        MyAccount.callBackJumping += SetButton;
        Watch(static () => DataManager.Instance.Player?.Level, _ => SetButton(), skipFirst: true);
    }

    public override void Release()
    {
        base.Release();
        // The account would otherwise keep a reference to this page and could go on calling
        // SetButton after the release.
        MyAccount.callBackJumping -= SetButton;
    }

    public override void SetData(IReadOnlyList<AccessEventCbtLayer.EventData> listData, eventType_e eTabType)
    {
        base.SetData(listData, eTabType);
        if (GetEvent(listData) is not { } row) return;
        m_jumpingMeta = MetaTable.Instance.Get<jumping_data>(row.Jumping_meta_id);
        m_lblDate.Text = GetPeriod(row);
        if (m_jumpingMeta is { } jump) m_lblWho.Text = LocalizeText.Translation(WHO, jump.Condition_level_min, jump.Condition_level_max, jump.Target_level);
        SetButton();
    }

    void SetButton()
    {
        int level = DataManager.Instance.Player?.Level ?? 0;
        // Without a jumping row the first comparison is false, so the level doesn't fit. Both
        // limits count as inside: for 10 to 50, levels 10 and 50 fit, and 51 doesn't.
        bool used = MyAccount.IsUseJumping, fits = level >= m_jumpingMeta?.Condition_level_min && level <= m_jumpingMeta.Condition_level_max;
        foreach (Label label in m_listBtnLabel) label.Text = LocalizeText.Translation(used ? USED : LEAP);
        // A used jump outranks an unsuitable level: USED is then the reason, and the level notice
        // stays hidden.
        m_btnApply.DisabledReason = used || !fits ? LocalizeText.Translation(used ? USED : OTHER_LEVEL) : "";
        m_objLimitLevel.Active = !used && !fits;
    }

    /// <summary>Asks for confirmation, with a warning about the quests that will be skipped.</summary>
    [Bound]
    void OnClick_Apply()
    {
        if (m_jumpingMeta is not { } jump || DataManager.Instance.Player is not { } player) return;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(SURE, Label.Escape(player.UnitName), jump.Target_level),
            LocalizeText.Translation(MISSED, MetaTable.Instance.Get<quest_data>(jump.Complete_main_quest_meta_id)?.Meta_name ?? ""),
            static () => NetworkManager.Instance?.cq_jumping_character()));
    }
}
