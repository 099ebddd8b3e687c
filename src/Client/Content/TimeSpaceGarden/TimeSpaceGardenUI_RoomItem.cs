/*
 * Shows one joinable room from the server's list and sends the request to join it. The row
 * resolves the dungeon from the room's zone and difficulty to get sprite, title and entry
 * conditions, while the counts come straight from the room.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Content;

/// <summary>A room in the list: dungeon, average combat power, and the number of members by role.</summary>
public sealed class TimeSpaceGardenUI_RoomItem : Row<roomlist_info>
{
    const int STEP = 51356, FULL = 2802;

    public Label m_lbName = null!, m_lbCPAverage = null!, m_lbMemberCount = null!, m_lbAttackCount = null!, m_lbDefenceCount = null!, m_lbSuportCount = null!;
    public Sprite m_sprType = null!;
    public Button m_btnEnter = null!;

    protected override void Show(roomlist_info room)
    {
        TimeSpaceDungeon? dungeon = TimeSpaceDungeon.Of(room.Zone_meta_id, room.Difficulty);
        m_sprType.SpriteName = GameDataFunc.GetGardenSpriteName(dungeon?.Dungeon.Type ?? default);
        // Difficulty is the step index from 0, so 2 is shown as step 3.
        m_lbName.Text = $"{dungeon?.Dungeon.Title}, {LocalizeText.Translation(STEP, room.Difficulty + 1)}";
        m_lbCPAverage.Text = UiFormat.Number(room.Avg_cp);
        m_lbMemberCount.Text = UiFormat.Ratio(room.Member_count, room.Max_member_count);
        (m_lbAttackCount.Text, m_lbDefenceCount.Text, m_lbSuportCount.Text) = ($"{room.Role_dealer_count}", $"{room.Role_tanker_count}",
            $"{room.Role_supporter_count}");
        // A full room takes precedence over the player's own entry problem. An empty text means
        // that there is no reason to refuse.
        m_btnEnter.DisabledReason = room.Member_count >= room.Max_member_count ? LocalizeText.Translation(FULL) : dungeon?.EntryProblem ?? "";
    }

    [Bound]
    void OnClickEnter() => NetworkManager.Instance?.cq_join_room(Data.Zone_meta_id, Data.Difficulty, Data.Room_id);
}
