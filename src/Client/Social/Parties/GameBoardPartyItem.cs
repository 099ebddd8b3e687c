/*
 * Draws one slot of the party board. SetEmpty, SetWait, SetNormal and SetDungeon each begin with
 * Clear, which stops the running routine and zeroes the ids, and then let Show pick one of three
 * panels. SetNormal starts a routine that copies the live unit's values into the shared
 * PartyMember every second and redraws from it. SetDungeon starts one that reads the unit
 * directly, without a PartyMember. Both routines find their subject through the ids kept here, so
 * the ids must be set before a routine runs.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using character_meta;
using skill_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Social;

/// <summary>A slot of the party or team, which shows a member or is empty.</summary>
public sealed class GameBoardPartyItem : Component
{
    const int AWAY = 21124, IS_ASKED = 83103, ON_CHANNEL = 83139;
    /// <summary>
    /// The update interval and the revival time are in seconds. WEAK is a share of full health.
    /// </summary>
    const float UPDATE_INFO_TICK = 1, AUTO_REVIVAL_TIME = 8, WEAK = 0.35f;

    public Node m_objInfo = null!;
    public Node? m_objEmpty, m_objWaiting, m_objSelect, m_objDeath, m_objSpiritReady, m_objSpiritUsing;
    public Node m_objTarget = null!;
    public Sprite m_spPortrait = null!;
    public Sprite? m_spLeader, m_spRole;
    public Label m_lbName = null!;
    public Label? m_lbLevel, m_lbWaitName, m_lbOffline, m_lbDeathCount, m_lbPlayingContents;
    public Bar m_progressHp = null!;
    public Button m_btnSelect = null!;
    public InGameInfoBuff_Party? m_buffInfo;

    /// <summary>
    /// Seconds until revival. SetDeath refills it on every tick while the unit lives, so a
    /// countdown starts from the full time.
    /// </summary>
    float m_DeathCount = AUTO_REVIVAL_TIME;

    public long CharacterDbId { get; private set; }

    /// <summary>Instance id of the member's unit; 0 for none.</summary>
    public int NetworkId { get; private set; }

    public bool IsUse => NetworkId != 0;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public void Clear()
    {
        // The loop in OnUpdateInfoNormal has no end condition of its own, so without this call it
        // would go on after the slot had changed.
        StopRoutines();
        (CharacterDbId, NetworkId, Node.Active) = (0, 0, false);
        m_buffInfo?.Reset();
    }

    /// <param name="free">Whether the player can invite somebody to this slot.</param>
    public void SetEmpty(bool free)
    {
        Clear();
        Show(free ? m_objEmpty : null);
    }

    public void SetWait(string strName)
    {
        Clear();
        m_lbWaitName?.Text = LocalizeText.Translation(IS_ASKED, Label.Escape(strName));
        Show(m_objWaiting);
    }

    public void SetNormal(PartyMember memberInfo)
    {
        Clear();
        SetMemberUI(memberInfo);
        Show(m_objInfo);
        m_btnSelect.isEnabled = true;
        SetTarget(false);
        SetSelect(false);
        // The routine waits one tick before its first update, so SetMemberUI above has to supply
        // the first content.
        StartRoutine(OnUpdateInfoNormal());
    }

    public void SetMemberUI(PartyMember memberInfo)
    {
        // The unit row leads to the character row. If either is missing, nothing is changed; after
        // Clear the ids then stay 0.
        if (MetaTable.Instance.Get<character_data>(MetaTable.Instance.Get<unit_data>(memberInfo.UnitMetaId)?.Unit_ex_meta_id ?? 0) is not { } row) return;
        (CharacterDbId, NetworkId) = (memberInfo.CharacterDbId, memberInfo.InstantId);
        // The cast prevents integer division: 50 of 200 gives 0.25, not 0. A maximum below 1
        // counts as full health.
        SetFace(row, memberInfo.Nickname, memberInfo.Level, memberInfo.MaxHP >= 1 ? (float)memberInfo.HP / memberInfo.MaxHP : 1, memberInfo.Role);
        m_spLeader?.Active = memberInfo.IsLeader;
        m_objSpiritReady?.Active = memberInfo.IsConnected && memberInfo.SpiritStatus == FightingSpiritStatusType_e.FightingSpiritStatus_Ready;
        m_objSpiritUsing?.Active = memberInfo.IsConnected && memberInfo.SpiritStatus == FightingSpiritStatusType_e.FightingSpiritStatus_Ing;
        SetPlayingContents(memberInfo);
    }

    public void SetDungeon(UnitData unit, character_data row)
    {
        Clear();
        // CharacterDbId stays 0 in this mode. NetworkId is needed by SetFace and keeps the loop of
        // OnUpdateInfoDungeon alive through IsUse.
        NetworkId = unit.InstantID;
        // The second role is shown only if the unit reports exactly that one; any other value
        // falls back to the first.
        SetFace(row, unit.UnitName, unit.Level, Health(unit), (Role_e)unit[SyncVar.PC_ROLE] == row.Role2 ? row.Role2 : row.Role1);
        Show(m_objInfo);
        m_btnSelect.isEnabled = false;
        m_spLeader?.Active = false;
        // SetPlayingContents may have switched these parts when the slot last showed a party
        // member, so they are set again here.
        m_lbOffline?.Active = false;
        m_lbPlayingContents?.Active = false;
        m_progressHp.Active = true;
        SetTarget(false);
        SetSelect(false);
        StartRoutine(OnUpdateInfoDungeon());
    }

    public void SetTarget(bool bTarget) => m_objTarget.Active = bTarget;

    public void SetSelect(bool bValue) => m_objSelect?.Active = bValue;

    void SetFace(character_data row, string name, int level, float health, Role_e role)
    {
        m_spPortrait.SpriteName = GameDataFunc.GetPortrait(row);
        m_lbName.Text = Label.Escape(name);
        m_lbLevel?.Text = $"{level}";
        m_spRole?.SpriteName = GameDataFunc.GetRolTypeIcon(role);
        SetHealth(health);
        m_buffInfo?.SetUnitInstanceId(NetworkId);
    }

    static float Health(UnitData unit) => unit[SyncVar.UNIT_MAXHP] > 0 ? (float)unit[SyncVar.UNIT_HP] / unit[SyncVar.UNIT_MAXHP] : 1;

    /// <summary>Shows the health, in red if it is low.</summary>
    void SetHealth(float share)
    {
        m_progressHp.Value = Math.Clamp(share, 0, 1);
        // The comparison is strict: 0.34 is red, 0.35 is green. At 0 or less the portrait turns
        // grey.
        m_progressHp.FillSprite = share < WEAK ? "red" : "green";
        m_spPortrait.Color = share > 0 ? Color.White : new(0.46f, 0.52f, 0.5f);
    }

    /// <summary>Shows a member's health, or his location if he is in a dungeon, in a match or on another channel.</summary>
    void SetPlayingContents(PartyMember member)
    {
        zone_data? zone = MetaTable.Instance.Get<zone_data>(member.ZoneMetaId);
        // 0 means that there is no activity to name, which includes being in the player's own
        // zone.
        int text = member.ZoneMetaId == World.ZoneMetaID ? 0 : PartyActivities.TextOf(zone);
        // A disconnected member still counts as elsewhere in a named dungeon, but not in a
        // colosseum or war, where he is shown as offline. Another channel counts in either case.
        bool elsewhere = member.IsOnOtherChannel || (text != 0 && (member.IsConnected || zone?.Type == AreaType_e.Dungeon));
        m_lbPlayingContents?.Active = elsewhere;
        m_lbPlayingContents?.Text = !elsewhere ? "" : member.IsOnOtherChannel ? LocalizeText.Translation(ON_CHANNEL, member.ZoneChannelId)
            : LocalizeText.Translation(AWAY, LocalizeText.Translation(text));
        // Exactly one of location, offline label and health bar is meant to be visible: the
        // location wins, then the connection decides between the other two.
        m_lbOffline?.Active = !member.IsConnected && !elsewhere;
        m_progressHp.Active = member.IsConnected && !elsewhere;
        m_buffInfo?.Node.Active = member.IsConnected && !elsewhere;
    }

    void Show(Node? part)
    {
        Node.Active = part is not null;
        // With null the whole slot is hidden, and each panel in it too.
        foreach (Node? each in (ReadOnlySpan<Node?>)[m_objEmpty, m_objWaiting, m_objInfo]) each?.Active = each == part;
    }

    IEnumerator OnUpdateInfoNormal()
    {
        while (true)
        {
            yield return Wait.Seconds(UPDATE_INFO_TICK);
            // Live values are taken only from a connected member in the same zone and channel
            // whose unit exists. Otherwise the slot keeps what it shows, and the loop returns to
            // the wait above.
            if (DataManager.Instance.Access<Party>().GetPartyMember(CharacterDbId) is not { IsConnected: true } member || member.ZoneMetaId != World.ZoneMetaID
                || member.ZoneChannelId != World.ZoneChannelID || UnitManager.Instance?.GetUnit(member.InstantId)?.p_UnitData is not { } unit) continue;
            (member.Level, member.HP, member.MaxHP) = (unit.Level, unit[SyncVar.UNIT_HP], unit[SyncVar.UNIT_MAXHP]);
            // The unit of a bot has no role, so the role from the party's messages is kept.
            if ((Role_e)unit[SyncVar.PC_ROLE] is not 0 and var role) PartiesReceiver.SetRole(member, role);
            (member.SpiritStatus, member.Pos) = ((FightingSpiritStatusType_e)unit[SyncVar.PC_FIGHTING_SPIRIT_STATUS],
                UnitManager.Instance.GetUnit(member.InstantId)!.Node.Position);
            SetMemberUI(member);
        }
    }

    IEnumerator OnUpdateInfoDungeon()
    {
        // Setting NetworkId to 0 also ends this loop.
        while (IsUse)
        {
            if (UnitManager.Instance?.GetUnit(NetworkId) is { } unit)
            {
                SetHealth(Health(unit.p_UnitData));
                SetDeath(unit.p_UnitState.IsDead(), UPDATE_INFO_TICK);
            }
            yield return Wait.Seconds(UPDATE_INFO_TICK);
        }
    }

    /// <summary>Shows the seconds until a dead player is revived automatically. Used only in the colosseum.</summary>
    void SetDeath(bool isDeath, float dt)
    {
        if (World.ZoneType != AreaType_e.Colosseum) return;
        m_objDeath?.Active = isDeath;
        // The configured delay is in milliseconds: 5000 gives 5 seconds. Without a positive one,
        // the constant applies.
        m_DeathCount = isDeath ? m_DeathCount - dt : GuildLookups.BattleMeta is { Respawn_delay_time: > 0 and var wait } ? wait / 1000f : AUTO_REVIVAL_TIME;
        // Adding 1 before truncating makes the last second read 1. From 8, the first tick after
        // death leaves 7 and shows 8; at 0 it shows 1, and at -1 the label is hidden.
        int left = (int)(m_DeathCount + 1);
        m_lbDeathCount?.Active = isDeath && left >= 1;
        m_lbDeathCount?.Text = $"{left}";
    }

    [Bound]
    void OnInvite()
    {
        if (GameBoardParty.IsFree && GameBoardParty.Own?.IsLeader == true)
            UIManager.Instance?.Open(eUI_TYPE.PartyInvite, new PartyInviteParam(IsTimeSpace: false));
    }

    [Bound]
    void OnSelectItem()
    {
        // Asks for the opposite of the current selection. The mark itself changes only through
        // SetSelect.
        if (GameBoardParty.IsFree) MessageSender.Instance.PartyGameBoardMenu(m_objSelect?.Active != true, CharacterDbId);
    }
}
