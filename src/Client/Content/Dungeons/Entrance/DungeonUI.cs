using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The dungeon window: a list of dungeon types, then the dungeons of the selected type or the floors of the dark lair.</summary>
public sealed class DungeonUI : UIBaseMenuCommon, IUIParam<DungeonParam>
{
    const int GAMES = 23513, BELOW_BEACONS = 52000525;

    public DungeonUI_Select m_uiSelect = null!;
    public DungeonUI_List m_uiList = null!;
    public DungeonUI_DarkLairList m_darklairList = null!;
    public MiniGameUI_List m_gameList = null!;

    DungeonType_e m_dungeonType;
    int m_dungeonMetaId = -1;

    static Dungeon Run => DataManager.Instance.Access<Dungeon>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonUI;

    public override void Initialize()
    {
        Run.CurSelectDungeonType = DungeonType_e._BEGIN;
        m_uiList.Initialize();
        m_darklairList.Initialize();
        m_gameList.Initialize();
        On<Message.DungeonEnterOrMatching>(() => SelfClose());
        On<Message.MiniGameSelectInDungeon>(() => OnDungeonTypeSelect(DungeonType_e.SpecialWyrmhold));
        On<Message.DungeonTypeSelect>(message => OnDungeonTypeSelect(message.dungeonType));
        On<Message.DungeonSelect>(message => m_uiList.SelectDungeon(message.dungeonMetaId));
        On<Message.DungeonFullPartyRewardComplete>(message => m_uiList.UpdateFullPartyReward(message.dungeonMetaId, message.rewardStep));
        On<Message.DungeonInfoRefresh>(message => OnDungeonInfoRefresh(message.dungeonType));
        On<Message.SystemNewDay>(() => NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon));
    }

    public override void Destroy() => Run.CurSelectDungeonType = DungeonType_e._BEGIN;

    public override void Set() => Set(new DungeonParam());

    /// <summary>Requests the dungeon data. Nothing is shown until it arrives.</summary>
    public void Set(DungeonParam param)
    {
        (m_dungeonType, m_dungeonMetaId) = (param.dungeonType, param.dungeonMetaId);
        ShowPage(null);
        NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon);
    }

    /// <summary>Updates the open page, because the player may have bought keys or energy in another window.</summary>
    public override void RefreshStack()
    {
        base.RefreshStack();
        if (!IsHide) return;
        if (m_uiSelect.Node.Active) m_uiSelect.UpdateList();
        if (m_uiList.Node.Active) m_uiList.Refresh();
        if (m_darklairList.Node.Active) m_darklairList.Refresh();
        if (m_gameList.Node.Active) m_gameList.Refresh();
    }

    /// <summary>The back key returns from a dungeon type to the list of types. In the list of types it closes the window.</summary>
    public override eBACK_TYPE Back()
    {
        m_dungeonMetaId = -1;
        // Guild dungeons aren't in the list of types: they are opened from the guild window. The back key closes this window for them, so that the guild window
        // is visible again.
        if (m_uiSelect.Node.Active || m_dungeonType == DungeonType_e.GuildDungeon
            || !(m_uiList.Node.Active || m_darklairList.Node.Active || m_gameList.Node.Active)) return base.Back();
        ChangeTitle(UIManager.GetMenuTitle(GetUIType()));
        ShowSelect();
        return eBACK_TYPE.FALSE;
    }

    public void ShowSelect()
    {
        (m_dungeonType, Run.CurSelectDungeonType) = (DungeonType_e._BEGIN, DungeonType_e._BEGIN);
        ShowPage(m_uiSelect);
        m_uiSelect.UpdateList();
    }

    void OnDungeonTypeSelect(DungeonType_e chosen)
    {
        DungeonType_e type = Run.CurSelectDungeonType = chosen == DungeonType_e._BEGIN ? m_dungeonType : chosen;
        switch (type)
        {
            case DungeonType_e._BEGIN or DungeonType_e._END:
                ShowSelect();
                break;
            case DungeonType_e.SpecialWyrmhold when m_gameList.Node.Active:
                m_gameList.Refresh();
                break;
            case DungeonType_e.SpecialWyrmhold:
                ShowPage(m_gameList);
                m_gameList.UpdateInfo(m_dungeonMetaId);
                ChangeTitle(LocalizeText.Translation(GAMES));
                break;
            case DungeonType_e.DarkLair:
                ShowPage(m_darklairList);
                m_darklairList.UpdateInfo();
                break;
            case var _ when m_uiList.Node.Active && m_uiList.Type == type:
                // Keeps the player's selection and updates only the numbers.
                m_uiList.OnDungeonInfoRefresh();
                break;
            default:
                ShowPage(m_uiList);
                m_uiList.UpdateInfo(type);
                if (type == DungeonType_e.GuildDungeon) ChangeTitle(LocalizeText.Translation(BELOW_BEACONS));
                if (m_dungeonMetaId < 1) m_dungeonMetaId = DungeonManager.GetLastEnterDungeon(type);
                if (m_dungeonMetaId >= 1) MessageSender.Instance.DungeonSelect(m_dungeonMetaId, bReposition: true);
                break;
        }
    }

    /// <summary>Updates the page. A reset of the dark lair also removes its reward boxes.</summary>
    void OnDungeonInfoRefresh(DungeonType_e type)
    {
        if (type != DungeonType_e.DarkLair)
        {
            m_uiList.OnDungeonInfoRefresh();
            return;
        }
        DungeonManager.Instance.ClearDarklairReward();
        if (m_darklairList.Node.Active) NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Dungeon);
    }

    void ShowPage(Component? shown)
    {
        foreach (Component page in (Component[])[m_uiSelect, m_uiList, m_darklairList, m_gameList]) page.Node.Active = page == shown;
    }
}
