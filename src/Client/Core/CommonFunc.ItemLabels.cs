using ardo_define;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using statdefine_meta;
using transcendadd_meta;

namespace Ardo.Core;

// What windows write beside the player's items.
public static partial class CommonFunc
{
    const int FULLY_GROWN = 50759, READY_TO_EVOLVE = 50775;

    /// <summary>An empty slot for an item's picture, under its parent; none without its template.</summary>
    public static ItemSlotUI? MakeItemSlotUI(Node? parentTransform)
    {
        Node? made = RuntimeObjectManager.Instance?.New<Node>(ConfigData.ITEMSLOT_PATH, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Item);
        if (made?.Get<ItemSlotUI>() is not { } slot) return null;
        slot.Node.SetParent(parentTransform, keepWorld: false);
        (slot.Node.LocalPosition, slot.Node.LocalScale) = (Vector3.Zero, Vector3.One);
        slot.Initialize();
        return slot;
    }

    /// <summary>None for an item that the player doesn't have.</summary>
    public static Texture? GetTexture(long lDbID) =>
        ItemManager.GetElement(lDbID, out Item.Element element) ? ItemManager.GetIconTexture(element.AbilityMeta) : null;

    /// <summary>0 for an item that the player doesn't have.</summary>
    public static ItemGrade_e GetGrade(long lDbID) =>
        ItemManager.GetElement(lDbID, out Item.Element element) ? element.AbilityMeta.Grade : 0;

    public static string GetItemLevel(long lDbID) => ItemManager.GetElement(lDbID, out Item.Element element) ? GetItemLevel(element) : "";

    /// <summary>The level, or that the item has left levels behind.</summary>
    public static string GetItemLevel(Item.Element element) => element.GetGrowNext() switch
    {
        Item.eGrowNext.None or Item.eGrowNext.Full => LocalizeText.Translation(FULLY_GROWN),
        Item.eGrowNext.Evolvable => LocalizeText.Translation(READY_TO_EVOLVE),
        _ => element.Meta.Level.ToString(),
    };

    /// <summary>
    /// Writes "(12 ▲)" to the right edge: a bracket with the difference, the arrow, the other bracket. The answer is its width.
    /// </summary>
    public static float SetCompareLabel(
        int nValue, int nCompareValue, Add_Sign_e eSign, Label labelCompareStart, Label labelCompareEnd, Sprite spriteArrow)
    {
        int change = nValue.CompareTo(nCompareValue);
        labelCompareStart.Text = change == 0 ? "(" : "(" + Stat.GetStatValueString(eSign, Math.Abs(nValue - nCompareValue));
        labelCompareStart.Active = true;
        labelCompareStart.Color = labelCompareEnd.Color = change switch
        {
            > 0 => ConfigData.UIColor.STAT_UP_COLOR,
            < 0 => ConfigData.UIColor.STAT_DOWN_COLOR,
            _ => ConfigData.UIColor.STAT_NONE_COLOR,
        };
        spriteArrow.SpriteName = GetArrowSpriteName(change);
        float end = labelCompareEnd.TextSize.X, arrow = spriteArrow.Width;
        MoveTo(spriteArrow.Node, -end);
        MoveTo(labelCompareStart.Node, -(end + arrow));
        return end + arrow + labelCompareStart.TextSize.X;
    }

    /// <summary>Marks on a bar of this width where the next star of transcendence begins, and what it adds.</summary>
    public static void SetTranscendAddRate(IEnumerable<SmeltingUI_Beyond.AddTranscendRateData> listObj, int nParentSize)
    {
        transcendadd_data[] rows = [.. MetaTable.Instance.All<transcendadd_data>()];
        IEnumerable<int> steps = Enumerable.Range(0, rows.Length).Where(i => rows[i].Star_count != (i == 0 ? 0 : rows[i - 1].Star_count));
        foreach (((Node mark, Label label), int step) in listObj.Zip(steps))
        {
            MoveTo(mark, ((step + 1f) / rows.Length * nParentSize) - (nParentSize / 2));
            label.Text = $"{rows[step].Add_probability}%";
        }
    }

    public static void RefreshItemDetailInfo() => UIManager.Instance?.Refresh(eUI_TYPE.ItemDetail_Renewal);

    static void MoveTo(Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
}
