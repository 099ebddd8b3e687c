/*
 * Turns a colosseum_record into a list of text lines. Set stores the record and fills the pool
 * with the line types to show; each ColosseumUI_RecordItem then finds this component above it in
 * the tree and asks TextsOf for its title and value. The record therefore has to be stored before
 * the pool is filled.
 */
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_define;
using character_meta;

namespace Ardo.Content;

/// <summary>The player's record in one type of match, in total and against each class.</summary>
public sealed class ColosseumUI_Record : Component
{
    const int POINTS = 52246, SCORE = 52247, RATE = 52248, MOST_WON = 52249, MOST_LOST = 52250, WON_LOST = 30145, WON = 30146, LOST = 30147;
    const string NONE = "-";

    /// <summary>
    /// A type without an entry here is shown whatever classes are open, and needs its own case in
    /// TextsOf, because the default case there looks the type up in this table and throws if it is
    /// missing.
    /// </summary>
    static readonly Dictionary<E_RECORD_TYPE, (JobType_e Job, int Title)> s_dicVersus = new()
    {
        [E_RECORD_TYPE.E_VS_WARRIOR] = (JobType_e.Warrior, 52252),
        [E_RECORD_TYPE.E_VS_ARCHER] = (JobType_e.Archer, 52253),
        [E_RECORD_TYPE.E_VS_CLERIC] = (JobType_e.Cleric, 52255),
        [E_RECORD_TYPE.E_VS_SORCERESS] = (JobType_e.Sorceress, 52254),
        [E_RECORD_TYPE.E_VS_SLAYER] = (JobType_e.Slayer, 52259),
        [E_RECORD_TYPE.E_VS_ASSASSIN] = (JobType_e.Assassin, 900977424),
        [E_RECORD_TYPE.E_VS_ACADEMIC] = (JobType_e.Academic, 900983582),
    };

    public RowPool<E_RECORD_TYPE> m_listRecordItem = null!;

    colosseum_record m_record = new();

    public void Set(colosseum_record record)
    {
        m_record = record;
        HashSet<JobType_e> played = [.. MetaTable.Instance.All<character_data>().Where(GameDataFunc.IsOpenCharacter).Select(row => row.JobType)];
        // Runs from 0 to E_MAX - 1, so the lines follow the order of the enum. Lines against a
        // class that no open character has are left out.
        m_listRecordItem.Fill([.. Enumerable.Range(0, (int)E_RECORD_TYPE.E_MAX).Select(type => (E_RECORD_TYPE)type)
            .Where(type => !s_dicVersus.TryGetValue(type, out var versus) || played.Contains(versus.Job))]);
    }

    /// <summary>
    /// Losses are battles minus wins. The win rate is cut, not rounded: 2 wins in 3 battles give
    /// 200 / 3 = 66%. Without battles it is a dash, which also avoids a division by zero.
    /// </summary>
    public (string Title, string Value) TextsOf(E_RECORD_TYPE type) => type switch
    {
        E_RECORD_TYPE.E_WIN_POINT => (Text(POINTS), UiFormat.Number(m_record.Matching_point)),
        E_RECORD_TYPE.E_SCORE => (Text(SCORE), LocalizeText.Translation(WON_LOST, m_record.Win, m_record.Battle - m_record.Win)),
        E_RECORD_TYPE.E_WIN_RATE => (Text(RATE), m_record.Battle < 1 ? NONE : $"{m_record.Win * 100 / m_record.Battle}%"),
        E_RECORD_TYPE.E_STRAIGHT_WIN => (Text(MOST_WON), LocalizeText.Translation(WON, m_record.Best_straight_win)),
        E_RECORD_TYPE.E_STRAIGHT_LOSE => (Text(MOST_LOST), LocalizeText.Translation(LOST, m_record.Best_straight_lose)),
        _ => (Text(s_dicVersus[type].Title), m_record.Vs_records?.GetValueOrDefault(s_dicVersus[type].Job) is { Win: > 0 } versus
            ? $"{(int)(versus.Win * 100.0 / versus.Battle)}" : NONE),
    };

    static string Text(int id) => LocalizeText.Translation(id);
}
