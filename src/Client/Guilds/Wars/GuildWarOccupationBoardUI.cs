using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_guild;
using flag_meta;

namespace Ardo.Guilds;

/// <summary>Display of the occupation war, in which five flags can be captured. Shows the flags' owners and the progress at the nearest flag.</summary>
public sealed class GuildWarOccupationBoardUI : GuildWarBaseBoard
{
    const float LOOK = 0.2f;
    const int MANY = 4;
    const int OURS = 900986436, LOST = 900986437, THEY_HAVE_MANY = 900986438, THEIRS = 900989010, WE_HAVE_MANY = 52000418;
    const int DRAW_IT = 900986444, HELD = 900992500;

    static readonly Color s_blue = new(0x57 / 255f, 0xB2 / 255f, 1), s_red = new(0xFD / 255f, 0x5A / 255f, 0x53 / 255f);
    static readonly Color s_great = new(1, 0xB7 / 255f, 0x4F / 255f);

    /// <summary>The flags in the order of their letters.</summary>
    public List<Lodgment> lodgment = [];

    /// <summary>Tells the player what to do at the nearest flag.</summary>
    public Label m_lbNotice = null!;

    /// <summary>The health of the nearest flag while a guild holds it.</summary>
    public UIBossHPComponent m_hpBar = null!;

    /// <summary>Announces what happens to the flags, one message after another, with the flag's icon.</summary>
    public Widget m_objNotify = null!;

    public Label m_lbNotify = null!;
    public Sprite m_sprNotifyIcon = null!;

    /// <summary>A light behind the announcement that one of our flags is lost.</summary>
    public Node m_objDestroyEffect = null!;

    /// <summary>The announcements. The first one is on the screen while <see cref="m_bNotify"/> is true.</summary>
    readonly Queue<NotifyInfo> m_MsgQueue = new();

    bool m_bNotify;

    /// <summary>Team ids of the flags' owners in the last message; empty before the first one.</summary>
    List<long> m_holders = [];

    enum OCCUPATION_MSG_TYPE
    {
        NONE,
        DESTROY,
        WARNING,
        EXPECTANCE,
        FINISH,
        OTHER_FINISH,
    }

    readonly record struct NotifyInfo(OCCUPATION_MSG_TYPE type, string lbString, string iconPath);

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarOccupationBoard;

    public override void Initialize()
    {
        base.Initialize();
        foreach ((int i, Lodgment flag) in lodgment.Index()) flag.Set(i, null);
        On<Message.GuildWarUpdateFlag>(message => ShowFlags(message.flagList));
        On<Message.GuildWarUpdateFlagInfo>(message =>
        {
            if (lodgment.Find(row => row.nInstanceID == message.flagInfo.Flag_unit_id) is { } row) row.Set(row.nIndex, message.flagInfo);
        });
        On<Message.GuildWarChangeFlagState>(message => MessageSender.Instance.GameUpdateMinimapFlag(message.instanceID, message.teamID));
        On(m_objNotify.Node.GetAll<WidgetTween>()[^1].Finished, OnCompleteNotify);
        Repeat(LOOK, ShowNearest);
    }

    /// <summary>Updates the flags. If there are more flags than the template has places for, the rest isn't shown.</summary>
    void ShowFlags(List<guildwar_flag_info> flags)
    {
        bool isNew = !GuildManager.Model.FlagList.SequenceEqual(flags.Select(flag => flag.Flag_unit_id));
        if (isNew)
        {
            GuildManager.Model.FlagList.Clear();
            GuildManager.Model.FlagList.AddRange(flags.Select(flag => flag.Flag_unit_id));
        }
        foreach ((Lodgment row, guildwar_flag_info flag) in lodgment.Zip(flags)) row.Set(row.nIndex, flag);
        List<long> holders = [.. flags.Select(flag => flag.Team_id)];
        for (int i = 0; i < Math.Min(holders.Count, m_holders.Count); i++) Tell(i, m_holders[i], holders[i], holders);
        // For new flags, the minimap also needs this message, to show the flags' numbers.
        if (isNew || !holders.SequenceEqual(m_holders))
            foreach (guildwar_flag_info flag in flags) MessageSender.Instance.GameUpdateMinimapFlag(flag.Flag_unit_id, flag.Team_id);
        m_holders = holders;
    }

    void Tell(int flag, long before, long now, List<long> holders)
    {
        // A flag that goes straight from one team to the other isn't announced.
        if (before == now || (before != 0 && now != 0)) return;
        string other = GuildManager.GetTeamText(GuildManager.Model.IsOtherBlue, GuildManager.Model.BattleSlotInfo?.Other_guild_info?.Name ?? "");
        string letter = Data.Guild.GetFlagLetter(flag), icon = GuildManager.Model.FlagIcon(flag, now);
        if (now != 0 && IsOurs(now))
        {
            ShowNoticeMessage(new(OCCUPATION_MSG_TYPE.FINISH, LocalizeText.Translation(OURS, letter), icon));
            if (holders.Count(team => team != 0 && IsOurs(team)) == MANY)
                ShowNoticeMessage(new(OCCUPATION_MSG_TYPE.EXPECTANCE, LocalizeText.Translation(WE_HAVE_MANY), ""));
        }
        else if (now != 0)
        {
            ShowNoticeMessage(new(OCCUPATION_MSG_TYPE.OTHER_FINISH, LocalizeText.Translation(THEIRS, letter, other), icon));
            if (holders.Count(team => team != 0 && !IsOurs(team)) == MANY)
                ShowNoticeMessage(new(OCCUPATION_MSG_TYPE.WARNING, LocalizeText.Translation(THEY_HAVE_MANY, other), ""));
        }
        else if (IsOurs(before)) ShowNoticeMessage(new(OCCUPATION_MSG_TYPE.DESTROY, LocalizeText.Translation(LOST, other, letter), icon));
    }

    void ShowNoticeMessage(NotifyInfo notify)
    {
        m_MsgQueue.Enqueue(notify);
        if (!m_bNotify) NextNoticeMessage();
    }

    void NextNoticeMessage()
    {
        NotifyInfo notify = m_MsgQueue.Peek();
        m_bNotify = m_objNotify.Active = true;
        m_lbNotify.Text = notify.lbString;
        (Color ours, Color theirs) = GuildManager.Model.Turn(s_blue, s_red);
        m_lbNotify.Color = notify.type switch
        {
            OCCUPATION_MSG_TYPE.FINISH => ours,
            OCCUPATION_MSG_TYPE.EXPECTANCE => s_great,
            _ => theirs,
        };
        (m_sprNotifyIcon.SpriteName, m_sprNotifyIcon.Active) = (notify.iconPath, notify.iconPath.Length > 0);
        m_objDestroyEffect.Active = notify.type == OCCUPATION_MSG_TYPE.DESTROY;
        WidgetTween.Replay(m_objNotify.Node);
        m_objNotify.Alpha = 0;
    }

    void OnCompleteNotify()
    {
        m_MsgQueue.Dequeue();
        m_bNotify = m_objNotify.Active = false;
        if (m_MsgQueue.Count > 0) NextNoticeMessage();
    }

    static bool IsOurs(long team) => GuildManager.Model.IsOwnTeam(team);

    void ShowNearest()
    {
        m_lbNotice.Text = "";
        Lodgment? held = null;
        foreach (Lodgment flag in lodgment)
        {
            bool isHere = IsAt(flag.nInstanceID);
            flag.ShowGauges(isHere);
            if (isHere && flag.IsFree) m_lbNotice.Text = LocalizeText.Translation(DRAW_IT, Data.Guild.GetFlagLetter(flag.nIndex));
            else if (isHere) held = flag;
        }
        if (m_hpBar.Node.Active && held is null) m_hpBar.Reset();
        m_hpBar.Node.Active = held is not null;
        if (held is null) return;
        m_hpBar.SetFlag(held.nInstanceID, isInit: false);
        m_hpBar.m_lbTargetName.Color = held.lbOccupied.Color;
    }

    static bool IsAt(int flag) => UnitManager.Instance is { PC: { } player } units && units.GetUnit(flag) is { } unit
        && MetaTable.Instance.Get<flag_data>(unit.p_UnitData.UnitMetaData.Unit_ex_meta_id) is { } row
        && Vector3.Distance(unit.p_Transform.Position, player.p_Transform.Position) <= row.Range;

    /// <summary>
    /// A flag with its letter in the colour of its owner. For a flag without an owner, two bars show how much of it each guild has captured.
    /// </summary>
    public sealed class Lodgment
    {
        const float WHOLE = 100;

        public Sprite sprFlagIcon = null!;
        public Node objCurrent = null!;
        public Bar m_pbBlue = null!, m_pbRed = null!;
        public Label lbBlueScore = null!, lbRedScore = null!, lbOccupied = null!;

        guildwar_flag_info? m_flag;

        public int nIndex { get; private set; }

        public int nInstanceID => m_flag?.Flag_unit_id ?? 0;

        public bool IsFree => m_flag is { Team_id: 0 };

        public void Set(int index, guildwar_flag_info? flag)
        {
            (nIndex, m_flag) = (index, flag);
            sprFlagIcon.SpriteName = GuildManager.Model.FlagIcon(index, flag?.Team_id ?? 0);
        }

        public void ShowGauges(bool isHere)
        {
            objCurrent.Active = isHere;
            guildwar_flag_info flag = m_flag ?? new();
            bool held = flag.Team_id != 0, blue = held && GuildManager.Model.IsBlueHolder(flag.Team_id);
            m_pbBlue.Node.Active = m_pbRed.Node.Active = !held;
            (m_pbBlue.Value, m_pbRed.Value) = (flag.Blue_team_gauge_value / WHOLE, flag.Red_team_gauge_value / WHOLE);
            (lbBlueScore.Text, lbRedScore.Text) = ($"{flag.Blue_team_gauge_value:D2}%", $"{flag.Red_team_gauge_value:D2}%");
            lbOccupied.Text = held ? LocalizeText.Translation(HELD) : "";
            lbOccupied.Color = blue ? s_blue : s_red;
        }
    }
}
