/*
 * Appends one CSV row per gameplay event, combining the caller's values with the state of the
 * player's character. StartBalanceEventLog must run first: it creates the file, whose path all
 * later rows use, and switches logging on. Until then, and after StopBalanceEventLog, events are
 * dropped.
 */
using System.Globalization;
using System.Text;
using Ardo.Data;
using Ardo.Wire;
using ardo_define;
using item_meta;

namespace Ardo.Core;

// Writes gameplay events to a CSV file for the balancing of the game.
public sealed partial class NativeManager
{
    /// <summary>
    /// These 14 headings must match the columns in BalanceEventLog in number and order.
    /// </summary>
    const string HEADER = "시간,이벤트,상대 몬스터,캐릭터 이름,직업,레벨,맵이름,퀘스트,추천 전투력,내 전투력,장착주스,자동여부,현재 경험치,현재 골드";

    string m_BalancelogPath = "";

    public bool BalanceLogEnable { get; set; }

    /// <summary>Starts a new log file. Its name contains the current date and time.</summary>
    public void StartBalanceEventLog()
    {
        DateTime now = Clock.Now;
        string folder = Path.Combine(Device.DataFolder, "BalanceLogs");
        Directory.CreateDirectory(folder);
        // The numbers aren't padded: 3 May, 09:05:07 gives 5_3_9_5_7.csv.
        m_BalancelogPath = Path.Combine(folder, $"{now.Month}_{now.Day}_{now.Hour}_{now.Minute}_{now.Second}.csv");
        // A second start within the same second continues the existing file without repeating the
        // header.
        if (!File.Exists(m_BalancelogPath)) File.WriteAllText(m_BalancelogPath, HEADER + Environment.NewLine, Encoding.UTF8);
        // Set last, so that a failure to create the file doesn't switch logging on.
        BalanceLogEnable = true;
    }

    public void StopBalanceEventLog() => (BalanceLogEnable, m_BalancelogPath) = (false, "");

    /// <summary>Adds an event with the current state of the player's character.</summary>
    public void BalanceEventLog(string eventName, string monster, string qeustName, int recommendedCombatPower, string autoEnabled)
    {
        if (!BalanceLogEnable || DataManager.Instance.Player is not { } player) return;
        DateTime now = Clock.Now;
        // Takes the item in quick slot 0; the column stays empty if it has no metadata.
        string potion = MetaTable.Instance.Get<item_data>(DataManager.Instance.Access<QuickSlot>().GetItem(0).MetaId)?.ItemName ?? "";
        object?[] columns =
        [
            $"{now.Hour}:{now.Minute}:{now.Second}", eventName, monster, player.UnitName, JobName(player.JobType), player.Level,
            DataManager.Instance.Access<Data.World>().ZoneMetaData?.ZoneName, qeustName, recommendedCombatPower, player[SyncVar.PC_COMBAT_POWER],
            potion, autoEnabled, player.GetData64(SyncVar.PC_EXP1), player.GetData64(SyncVar.PC_GOLD1),
        ];
        // Null becomes an empty field, so the later columns keep their places.
        string line = string.Join(',', columns.Select(column => Convert.ToString(column, CultureInfo.InvariantCulture)));
        File.AppendAllText(m_BalancelogPath, line + Environment.NewLine);
    }

    static string JobName(JobType_e job) => job switch
    {
        JobType_e.Warrior => "워리어",
        JobType_e.Archer => "아쳐",
        JobType_e.Academic => "아카데믹",
        JobType_e.Slayer => "슬레이어",
        JobType_e.Sorceress => "소서리스",
        JobType_e.Assassin => "어쎄씬",
        _ => "",
    };
}
