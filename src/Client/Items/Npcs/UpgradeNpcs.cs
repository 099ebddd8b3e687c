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
        Action? make = IsOpen(Menu.Making) ? CraftingNpcs.ActionAfterTalk(unit) : null;
        if (MetaTable.Instance.Get<trade_data>(UnitManager.Instance?.GetUnit(unit)?.p_UnitData.UnitMetaData.Meta_id ?? 0)
            is not { Improve_menu: not 0 and var menu } trade || !IsOpen(menu)) return make;
        if (make is null) return Improve;
        return () => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.ThreeButton, Text(TITLE), Text(trade.Improve_question_localkey), Improve, null, make)
        {
            text1 = Text(trade.Improve_answer_localkey), text2 = Text(NOTHING), text3 = Text(NEW),
        });

        void Improve() => MenuManager.MenuOpen(menu);
    }

    /// <summary>Returns the name of the NPC's craft or shop; empty if there is none or it is still locked.</summary>
    public static string JobOf(int person) => MetaTable.Instance.Get<trade_data>(person) is { Recipe: not 0 } trade
        && (IsOpen(Menu.Making) || (trade.Improve_menu != 0 && IsOpen(trade.Improve_menu))) ? CraftingNpcs.JobOf(person) : StoreNpcs.JobOf(person);

    /// <summary>Returns a text that says how to unlock the NPC's craft or shop; empty if it is unlocked or there is none.</summary>
    public static string LockOf(int person) => JobOf(person).Length > 0 || MetaTable.Instance.Get<trade_data>(person) is not { } trade ? ""
        : ContentsOpenManager.Instance.GetNotContentsOpenMessage(trade.Recipe != 0 ? Menu.Making : trade.Shop_menu);

    static bool IsOpen(Menu menu) => ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu);

    static string Text(int id) => LocalizeText.Translation(id);
}
