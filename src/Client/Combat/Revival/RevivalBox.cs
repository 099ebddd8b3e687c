/*
 * Prepares a two-button revival layout in two separate calls. Offer labels the buttons and
 * switches between the revive button and its disabled node, while Show writes the question and the
 * counts. Both read zone and limits from RevivalText and return early outside field, town and
 * dungeon.
 */
using Ardo.Ui;
using static Ardo.Ui.MsgBoxItem;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Combat;

/// <summary>Fills the two buttons of the revival question.</summary>
sealed class RevivalBox : IRevivalBox
{
    const int STAND_UP = 20830, LEAVE_DUNGEON = 20808, BACK_TO_TOWN = 20826;

    public void Offer(TwoButtonRevival layout, MsgInfo info)
    {
        layout.btnInfo1.SetTextConfirm(info.text1, STAND_UP);
        Data.World world = RevivalText.World;
        if (!world.IsFieldOrTown && !world.IsDungeon) return;
        layout.btnInfo2.SetTextConfirm(info.text2, world.IsDungeon ? LEAVE_DUNGEON : BACK_TO_TOWN);
        layout.btnInfo1.btnObject.Active = RevivalText.IsPossible;
        layout.objDisable.Active = !RevivalText.IsPossible;
    }

    public void Show(PopUpContentsRevival content)
    {
        content.SetActive(true);
        Data.World world = RevivalText.World;
        if (!world.IsFieldOrTown && !world.IsDungeon) return;
        content.m_lbRevival.Active = world.IsDungeon;
        if (world.IsDungeon && RevivalText.Step is null) Debug.LogError("dungeonData == null || dungeonData.DungeonStepMeta == null");
        // Null means a dungeon without step data or with a count below -1; the labels then keep
        // their former texts.
        if (RevivalText.Here() is not { } text) return;
        (content.m_lbText1.Text, content.m_lbRevival.Text, content.m_lbLimit.Text) = (text.First, text.Count, RevivalText.StoneCountText);
        content.m_lbLimit.Active = !world.IsDungeon || RevivalText.Left != RevivalText.NO_LIMIT;
    }
}
