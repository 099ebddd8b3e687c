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
    const int OURS = 900986436, LOST = 900986437, THEY_HAVE_MANY = 900986438, THEIRS = 900989010, WE_HAVE_MANY = 52000418, DRAW_IT = 900986444;

    /// <summary>The flags in the order of their numbers.</summary>
    public List<Lodgment> lodgment = [];

    /// <summary>Tells the player what to do at the nearest flag.</summary>
    public Label m_lbNotice = null!;

    /// <summary>Team ids of the flags' owners in the last message; empty before the first one.</summary>
    List<long> m_holders = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarOccupationBoard;

    public override void Initialize()
    {
        base.Initialize();
        foreach ((int i, Lodgment flag) in lodgment.Index()) flag.Set(i, null);
        On<Message.GuildWarUpdateFlag>(message => ShowFlags(message.flagList));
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
        if (before == now) return;
        string other = GuildManager.GetTeamText(isBlue: false, GuildManager.Model.BattleSlotInfo?.Other_guild_info?.Name ?? "");
        if (now != 0 && IsOurs(now))
        {
            Show(LocalizeText.Translation(OURS, flag + 1));
            if (holders.Count(team => team != 0 && IsOurs(team)) == MANY) Show(LocalizeText.Translation(WE_HAVE_MANY));
        }
        else if (now != 0)
        {
            Show(LocalizeText.Translation(THEIRS, flag + 1, other));
            if (holders.Count(team => team != 0 && !IsOurs(team)) == MANY) Show(LocalizeText.Translation(THEY_HAVE_MANY, other));
        }
        else if (IsOurs(before)) Show(LocalizeText.Translation(LOST, other, flag + 1));

        static void Show(string text) => GuildManager.ShowWarNotice(text, isLoud: false);
    }

    static bool IsOurs(long team) => GuildManager.Model.IsBlueHolder(team);

    void ShowNearest()
    {
        m_lbNotice.Text = "";
        foreach (Lodgment flag in lodgment)
        {
            bool isHere = IsAt(flag.nInstanceID);
            flag.ShowGauges(isHere);
            if (isHere && flag.IsFree) m_lbNotice.Text = LocalizeText.Translation(DRAW_IT, flag.nIndex + 1);
        }
    }

    static bool IsAt(int flag) => UnitManager.Instance is { PC: { } player } units && units.GetUnit(flag) is { } unit
        && MetaTable.Instance.Get<flag_data>(unit.p_UnitData.UnitMetaData.Unit_ex_meta_id) is { } row
        && Vector3.Distance(unit.p_Transform.Position, player.p_Transform.Position) <= row.Range;

    /// <summary>
    /// A flag with its number in the colour of its owner. While a flag without an owner is being captured, two bars show the progress of the two guilds. If the
    /// player is near a captured flag, the bars show the flag's health.
    /// </summary>
    public sealed class Lodgment
    {
        const float WHOLE = 100;

        public Sprite sprFlagIcon = null!;
        public Node objCurrent = null!;
        public Bar m_pbBlue = null!, m_pbRed = null!;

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
            bool isDrawn = m_flag is { Team_id: 0 } free && free.Blue_team_gauge_value + free.Red_team_gauge_value > 0;
            m_pbBlue.Node.Active = m_pbRed.Node.Active = isHere || isDrawn;
            if (!m_pbBlue.Node.Active || m_flag is not { } flag) return;
            bool held = flag.Team_id != 0, blue = held && GuildManager.Model.IsBlueHolder(flag.Team_id);
            float health = UnitManager.Instance?.GetUnit(flag.Flag_unit_id)?.p_UnitData is { MaxHealth: > 0 } data ? (float)data.Health / data.MaxHealth : 1;
            (float ours, float theirs) = GuildManager.Model.Turn(flag.Blue_team_gauge_value / WHOLE, flag.Red_team_gauge_value / WHOLE);
            m_pbBlue.Value = held ? blue ? health : 0 : ours;
            m_pbRed.Value = held ? blue ? 0 : health : theirs;
        }
    }
}
