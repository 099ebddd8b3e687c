/*
 * Shows the player's records in two lists, one for Darknest and one for Wyrmhold, each with its
 * sum of points. Ask requests the records for the mode chosen by the hardcore toggle, and the
 * TimeSpaceRecord message fills both lists from the same answer. The season ranking is updated
 * with each request as well.
 */
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Rankings;
using Ardo.Ui;
using ardo_define;
using ardo_msg_define;
using dungeon_meta;
using rank_meta;

namespace Ardo.Content;

/// <summary>The player's records in the time-space garden, for normal and hardcore dungeons.</summary>
public sealed class TimeSpaceGardenUI_Ranking : Page
{
    const int HARD = 900983468;

    public RowPool<timespace_record_info> m_listDarkNest = null!, m_listWyrmhold = null!;
    public Label m_lbDarkNestPoint = null!, m_lbWyrmholdPoint = null!;
    public SeasonRankingUI m_seasonRanking = null!;
    public Toggle m_btnHardcore = null!;
    public Sprite m_sprDarkNest = null!, m_sprWyrmhold = null!;

    protected override void OnShow()
    {
        m_btnHardcore.Active = ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.TimeSpaceGarden_Hardcore);
        // The page opens in normal mode. No notification is wanted here, because OnShow calls Ask
        // itself at its end.
        m_btnHardcore.Set(false, notify: false);
        On(m_btnHardcore.Changed, () =>
        {
            if (m_btnHardcore.Value) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(HARD));
            Ask();
        });
        // Registered before Ask sends the request, so that the handler is in place when the answer
        // arrives.
        On<Message.TimeSpaceRecord>(message =>
        {
            Fill(m_listDarkNest, m_lbDarkNestPoint, message.listRecords, DungeonType_e.Darknest, DungeonType_e.Darknest_Light, DungeonType_e.Darknest_Hardcore);
            Fill(m_listWyrmhold, m_lbWyrmholdPoint, message.listRecords, DungeonType_e.Wyrmhold, DungeonType_e.Wyrmhold_Light, DungeonType_e.Wyrmhold_Hardcore);
        });
        Ask();
    }

    /// <summary>
    /// Sprites and request both read the toggle, so they have to be renewed together when it
    /// changes.
    /// </summary>
    void Ask()
    {
        m_sprDarkNest.SpriteName = GameDataFunc.GetGardenSpriteName(m_btnHardcore.Value ? DungeonType_e.Darknest_Hardcore : DungeonType_e.Darknest);
        m_sprWyrmhold.SpriteName = GameDataFunc.GetGardenSpriteName(m_btnHardcore.Value ? DungeonType_e.Wyrmhold_Hardcore : DungeonType_e.Wyrmhold);
        m_seasonRanking.UpdateInfo(rank_type_e.wyrmhold, rank_second_type_e.RANK_POINT);
        NetworkManager.Instance?.cq_list_timespace_record(m_btnHardcore.Value, is_light: false);
    }

    /// <summary>
    /// Takes the records of the given dungeon types out of the common answer and writes their sum
    /// of points to the label.
    /// </summary>
    static void Fill(RowPool<timespace_record_info> list, Label total, List<timespace_record_info> records, params DungeonType_e[] types)
    {
        // The step index 0 is a mere filler, since just the dungeon's type is read. Records whose
        // zone, dungeon or step has no meta data are dropped and don't count in the total.
        timespace_record_info[] own =
            [.. records.Where(record => TimeSpaceDungeon.Of(record.Zone_meta_id, 0) is { } dungeon && types.Contains(dungeon.Dungeon.Type))];
        list.Fill(own);
        total.Text = UiFormat.Number(own.Sum(record => record.Point));
    }
}
