/*
 * Asks the server about the tapped player and shows what can be done with him once the answer is
 * there. Set stores his instant id, hides the menu and sends the request; a later OnRefresh looks
 * for his entry and passes it to SetUserInfo. That fills the labels and lets SetPets, SetFriend
 * and SetGroups update their buttons, or closes the window if he can't be shown.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;

namespace Ardo.Social;

/// <summary>The menu for a player who was tapped: his name, level and guild, and what can be done with him.</summary>
public sealed partial class UserChoiceMenuUI : UIBase2D, IUIParam<UserChoiceMenuParam>
{
    public Button m_objBack = null!;
    public Node m_objMenu = null!;
    public Sprite m_sprPortrait = null!;
    public Label m_lbName = null!;
    public Label m_lbLevel = null!;
    public Label m_lbCombatPower = null!;
    public Label m_lbGuildName = null!;
    public Sprite m_sprGuildMark = null!;

    int m_nOtherInstantId;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UserChoiceMenu;

    public override void Initialize()
    {
        InitializePets();
        // Stores the background's height before SetGroups changes it, so that the row for the
        // guild is added to the same base each time.
        InitializeGroups();
    }

    public void Set(UserChoiceMenuParam param)
    {
        m_objMenu.Active = false;
        m_nOtherInstantId = param.InstantId;
        NetworkManager.Instance?.cq_simple_pc_info([param.InstantId]);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        // The list may hold other players, so the id is compared; without a match the menu stays
        // as it is.
        foreach (SimplePcInfo info in DataManager.Instance.Access<CharacterInfo>().GetSimplePCInfoIter())
            if (info.Unit_instant_id == m_nOtherInstantId) SetUserInfo(info);
    }

    protected override void OnClose()
    {
        NoticeQueue.Instance.End(this);
        base.OnClose();
    }

    void SetUserInfo(SimplePcInfo info)
    {
        // The menu also closes while the player's own character is in the PK state in a PK zone.
        bool hunted = DataManager.Instance.Access<Data.World>().IsPKZone && UnitManager.Instance?.PC?.p_UnitData.IsPKState == true;
        if (hunted || UnitManager.Instance?.GetUnit(info.Unit_instant_id)?.p_UnitData is not { } unit)
        {
            SelfClose();
            return;
        }
        m_objMenu.Active = true;
        NoticeQueue.Instance.Cover(this);
        m_lbName.Text = Label.Escape(unit.UnitName);
        m_lbLevel.Text = $"Lv. {info.Level}";
        m_lbCombatPower.Text = UiFormat.Number(info.Combat_power);
        m_sprPortrait.SpriteName = CharacterThumbnails.OfUnit(unit.UnitMetaData);
        SetPets(unit);
        SetFriend(unit.UnitName);
        SetGroups(unit);
        bool member = unit.GuildDbId != 0;
        m_lbGuildName.Text = member ? Label.Escape(info.Guild_name) : "";
        m_sprGuildMark.Active = member;
        m_sprGuildMark.SpriteName = GuildMarks.GetMetaEmblemInfo(info.Guild_emblem)?.Path ?? "";
    }

    /// <summary>Opens the other player's details.</summary>
    [Bound]
    void OnClickMore()
    {
        NetworkManager.Instance?.cq_zone_other_character_info(m_nOtherInstantId, 0);
        SelfClose();
    }
}
