using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_define;
using ardo_msg_dungeon;
using guildwar_meta;
using money_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>A type of match: description, price and opening time.</summary>
public sealed class ColosseumUI_Slot : Row<guildwar_data>
{
    const int CLOSES = 57615, OPENS = 57616, SCORE = 30145, NOT_NOW = 22200, PRACTICE = 23559, BEGIN = 23560, LEVEL = 52086;
    const float TICK = 0.5f;
    const string PICTURES = ConfigData.IMAGE_DUNGEON_PATH + "round_";

    public Label m_lbName = null!, m_lbText = null!, m_lbTime = null!, m_lbNeedEnergy = null!, m_lbPoints = null!, m_lbScore = null!;
    public Button m_btnStart = null!, m_btnRecord = null!;
    public ColosseumUI_Record m_RecordInfo = null!;
    public TextureWidget m_texPicture = null!;

    /// <summary>Lit for the recommended match.</summary>
    public Node m_objLight = null!;

    float m_fTick;

    /// <summary>The ended opening period after which the schedule was requested again. Prevents further requests for the same period.</summary>
    active_info? m_asked;

    internal static bool CanBegin(guildwar_data row) => row.Guild_war_type != GuildWarType_e.Bot_Dualmatch && IsOpen(row)
        && DataManager.Instance.Player?[Wire.SyncVar.PC_ENERGY] >= row.NeedEnergyPoint;

    static bool IsOpen(guildwar_data row) => MiniGameManager.IsOpen(PvpManager.Instance?.GetActiveInfo(row.Zone_meta_id));

    protected override void Show(guildwar_data row)
    {
        (m_lbName.Text, m_lbText.Text, m_lbNeedEnergy.Text) = (row.Title ?? "", row.Description ?? "", $"{row.NeedEnergyPoint}");
        m_texPicture.Texture = RuntimeObjectManager.Instance?.Load<Texture>(PICTURES + $"{row.Guild_war_type}".ToLowerInvariant());
        colosseum_record? record = Node.GetAbove<ColosseumUI>()?.RecordOf(row.Guild_war_type);
        m_lbPoints.Text = record is null ? "" : UiFormat.Number(record.Matching_point);
        m_lbScore.Text = record is null ? "" : LocalizeText.Translation(SCORE, record.Win, record.Battle - record.Win);
        // Practice duels have no record.
        m_btnRecord.Active = record is not null;
        if (record is not null) m_RecordInfo.Set(record);
        ShowTime();
    }

    protected override void Update()
    {
        if ((m_fTick += Clock.Delta) < TICK) return;
        m_fTick = 0;
        ShowTime();
    }

    void ShowTime()
    {
        active_info? info = PvpManager.Instance?.GetActiveInfo(Data.Zone_meta_id);
        long now = TimeManager.ServerTicks;
        bool open = IsOpen(Data), best = Node.GetAbove<ColosseumUI>()?.IsBest(Data) == true;
        m_objLight.Active = best;
        m_btnStart.normalSprite = best ? "yes" : "no";
        // Waits one second longer, because the server's time may be slightly behind.
        if (info is not null && now >= info.Close_time + TimeSpan.TicksPerSecond && m_asked != info)
        {
            m_asked = info;
            NetworkManager.Instance?.cq_dungeon_select_info(AreaType_e.Colosseum);
        }
        bool always = Data.Guild_war_type is GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch;
        TimeSpan left = info is null || always ? default : new((open ? info.Close_time : info.Open_time) - now);
        m_lbTime.Text = left <= default(TimeSpan) ? "" : LocalizeText.Translation(open ? CLOSES : OPENS, UiFormat.Clock(left));
        int level = MetaTable.Instance.Get<zone_data>(Data.Zone_meta_id)?.Restraint_level ?? 0;
        m_btnStart.DisabledReason = DataManager.Instance.Player?.Level < level ? LocalizeText.Translation(LEVEL, level)
            : open ? "" : m_lbTime.Text is { Length: > 0 } when ? when : LocalizeText.Translation(NOT_NOW);
        if (DataManager.Instance.Player?.Level < level) m_lbTime.Text = LocalizeText.Translation(LEVEL, level);
    }

    [Bound]
    void OnClickRecord() => m_RecordInfo.Node.Active = !m_RecordInfo.Node.Active;

    [Bound]
    void OnStartMatch()
    {
        guildwar_data match = Data;
        // A practice duel starts at once, so its price is confirmed first. Other matches begin with a search, which can still be cancelled.
        if (match.Guild_war_type != GuildWarType_e.Bot_Dualmatch) Enter(match);
        else
            MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(PRACTICE), LocalizeText.Translation(BEGIN), () => Enter(match))
            {
                text1 = UiFormat.Number(Data.NeedEnergyPoint), moneyType = money_type_e.energy,
            });
    }

    static void Enter(guildwar_data match)
    {
        // The match is checked first, so that the player doesn't give up a quest for a match that he can't enter.
        if (RunEntry.CanRequest(match.Zone_meta_id) && EnergyManager.Instance.TryUseEnergy(match.Title ?? "", match.NeedEnergyPoint))
            QuestManager.CheckExitQuestAsk(() => MessageSender.Instance.ColosseumSelect(match.Zone_meta_id));
    }
}
