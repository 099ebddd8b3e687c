/*
 * Fills one row of the ranking from a rank entry and looks up the unit by Unit_id each time it is
 * asked for. Points and rank come from the entry, while the name and the marking of the own player
 * come from the unit.
 */
using Ardo.Ui;
using Ardo.World;
using minigame_meta;

namespace Ardo.Content;

/// <summary>A dancer in the ranking; hidden while his unit isn't in the zone.</summary>
public class FunkyFunkyGameBoardRank : Row<minigame_player_rank_info>
{
    static readonly Color s_Mine = new(242 / 255f, 200 / 255f, 94 / 255f);

    public Label? m_labelName, m_labelScore, m_labelRank;
    public Node? m_objFirstRank, m_objMe;

    /// <summary>The dancer's unit; null while it isn't in the zone.</summary>
    protected UnitData? Unit => UnitManager.Instance?.GetUnit(Data.Unit_id)?.p_UnitData;

    protected override void Show(minigame_player_rank_info info)
    {
        Node.Active = Unit is not null;
        // Without a unit the labels keep their former text, which doesn't show because the row is
        // inactive.
        if (Unit is not { } unit) return;
        SetScore(info.Point);
        SetName(unit);
        SetMe(unit);
        SetRank(info.Rank);
        SetFirstRank(info.Rank == 1);
    }

    void SetScore(int score) => m_labelScore?.Text = $"{score}";

    void SetName(UnitData unit)
    {
        // The colour is set in both cases, because the row may have shown the own player before.
        if (m_labelName is not { } label) return;
        (label.Text, label.Color) = (Label.Escape(unit.UnitName ?? ""), IsMe(unit) ? s_Mine : Color.White);
    }

    void SetMe(UnitData unit) => m_objMe?.Active = IsMe(unit);

    void SetRank(int rank) => m_labelRank?.Text = $"{rank}";

    void SetFirstRank(bool isFirst) => m_objFirstRank?.Active = isFirst;

    static bool IsMe(UnitData unit) => UnitManager.Instance?.PC?.p_UnitData.PcDbId == unit.PcDbId;
}
