using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using trade_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Items;

/// <summary>Determines which services an NPC offers. If an NPC both crafts and enhances items, the player can choose.</summary>
public static class UpgradeNpcs
{
    const int TITLE = 22502, NOTHING = 78282, NEW = 78283;

    /// <summary>Returns the action that opens the NPC's service after a dialogue; null if there is none.</summary>
    public static Action? ActionAfterTalk(int unit)
    {
        Action? make = ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu.Making) ? CraftingNpcs.ActionAfterTalk(unit) : null;
        if (MetaTable.Instance.Get<trade_data>(UnitManager.Instance?.GetUnit(unit)?.p_UnitData.UnitMetaData.Meta_id ?? 0)
            is not { Improve_menu: not 0 and var menu } trade || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu)) return make;
        if (make is null) return Improve;
        return () => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.ThreeButton, Text(TITLE), Text(trade.Improve_question_localkey), Improve, null, make)
        {
            text1 = Text(trade.Improve_answer_localkey), text2 = Text(NOTHING), text3 = Text(NEW),
        });

        void Improve() => MenuManager.MenuOpen(menu);
    }

    /// <summary>Returns the name of the NPC's craft or shop; empty if there is none.</summary>
    public static string JobOf(int person) => CraftingNpcs.JobOf(person) is { Length: > 0 } craft ? craft : StoreNpcs.JobOf(person);

    static string Text(int id) => LocalizeText.Translation(id);
}
