/*
 * Fills one score card from an Entry. DungeonResultUI_Success builds the entries and fills them
 * into its pool, and Show then derives frame, colors and texts from rank, solo state and category.
 * The click handler only toggles the detail view that Show has closed.
 */
using Ardo.Ui;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>One scoring category, with the player's value and rank. A click shows how its points are calculated.</summary>
public sealed partial class DungeonResultUI_RankItem : Row<DungeonResultUI_RankItem.Entry>
{
    const int LAST_PLACE = 3;

    static readonly Color s_silver = new(0.62f, 0.74f, 0.88f, 1), s_bronze = new(0.72f, 0.55f, 0.45f, 1);

    public Sprite m_sprFrame = null!, m_sprIcon = null!;
    public Label m_lbRank = null!, m_lbDungeonPoint = null!, m_lbPoint = null!, m_lbPointNote = null!, m_lbPointDetail = null!;
    public Node m_objDetaiView = null!;

    /// <summary>Shown instead of the rank if the player was alone.</summary>
    public Node m_objSolo = null!;

    protected override void Show(Entry entry)
    {
        dungeon_local_rank_info info = entry.Info;
        // Rank 0 means no rank, so only 1 to 3 are placed, and a solo run never is, whatever its
        // rank.
        bool placed = info.Rank is >= 1 and <= LAST_PLACE && !entry.IsSolo;
        (m_sprFrame.SpriteName, m_sprIcon.SpriteName) = (placed ? "card_on" : "card", GetSign(info.Type));
        m_sprIcon.Color = entry.IsSolo ? ConfigData.UIColor.DEFAULT_TIME_COLOR : info.Rank switch
        {
            1 => ConfigData.UIColor.DUGEON_RESULT_ICON_1,
            2 => ConfigData.UIColor.DUGEON_RESULT_ICON_2,
            3 => ConfigData.UIColor.DUGEON_RESULT_ICON_3,
            _ => ConfigData.UIColor.DUGEON_RESULT_DEFAULT,
        };
        // First place keeps white because only second and third are tinted; cards that aren't
        // placed are white too.
        m_sprFrame.Color = placed && info.Rank > 1 ? info.Rank == 2 ? s_silver : s_bronze : Color.White;
        m_lbRank.Color = m_sprIcon.Color;
        m_objSolo.Active = entry.IsSolo;
        // Ranks 1 to 3 show their number, 4 and beyond show "-", and rank 0 or a solo run shows
        // nothing.
        m_lbRank.Text = entry.IsSolo || info.Rank == 0 ? "" : info.Rank > LAST_PLACE ? "-" : $"{info.Rank}";
        // The time category takes the text formatted by the result window, as info.Value would
        // appear as a plain number.
        m_lbPoint.Text = info.Type == Dungeon_rank_point_type_e.time ? entry.ClearTime : UiFormat.Number(info.Value);
        m_lbDungeonPoint.Text = entry.Counts ? UiFormat.Number(info.Point) : "";
        (m_lbPointNote.Text, m_lbPointDetail.Text) = (GetRankTypeName(info.Type), entry.Rule);
        m_objDetaiView.Active = false;
    }

    /// <summary>
    /// An empty rule keeps the view closed, since there would be nothing to read.
    /// </summary>
    [Bound]
    void OnClickDetailView() => m_objDetaiView.Active = !m_objDetaiView.Active && m_lbPointDetail.Text != "";

    /// <param name="Counts">Whether the points count for a ranking.</param>
    public readonly record struct Entry(dungeon_local_rank_info Info, string Rule, string ClearTime, bool IsSolo, bool Counts);
}
