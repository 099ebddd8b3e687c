/*
 * Fills the grid from a wanted-list message, and asks the server for that list each time the page
 * is shown.
 */
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The list of wanted players, with the highest reward first.</summary>
public sealed class FieldPvpWantedLayer : Page
{
    public RowPool<FieldPvpWantedSlot.CellData> m_grid = null!;

    protected override void OnShow()
    {
        On<Message.FieldPVPWantedList>(message => m_grid.Fill(message.wantedList.OrderByDescending(player => player.Wanted_reward_point)
            .Select(player => new FieldPvpWantedSlot.CellData(Person.Of(player), player.Wanted_reward_point))));
        // Sent after subscribing above, so the answer finds its handler.
        NetworkManager.Instance?.cq_pkzone_wanted_player_list();
    }
}
