using Ardo.Data;
using Ardo.Ui;
using item_meta;
using quest_meta;

namespace Ardo.Items;

/// <summary>Shows an item with its stats or description, additional information and up to two action buttons.</summary>
public sealed class ItemPage : Component
{
    public ItemSlotUI m_slot = null!;
    public Label m_name = null!, m_kind = null!, m_who = null!;

    /// <summary>Mark of special plates.</summary>
    public Sprite? m_special;

    /// <summary>Root of combat power and stats; shown for items that have them.</summary>
    public Node m_strength = null!;

    public Label m_power = null!;
    public Label? m_change;
    public Sprite? m_way;
    public RowPool<StatLine> m_lines = null!;

    /// <summary>Description; shown for items without stats.</summary>
    public Label m_words = null!;

    /// <summary>Shown instead of <see cref="m_words"/> if the description wouldn't fit its background even in the smallest font.</summary>
    public ScrollView? m_scrollWords;

    public Label? m_lbWords;

    /// <summary>Background of stats or description, and the part below it.</summary>
    public Sprite? m_well;
    public Node? m_below;

    public RowPool<ItemFact> m_facts = null!;

    /// <summary>Rewards of the quest that a scroll begins.</summary>
    public RowPool<RewardItem.IRewardData>? m_rewards;
    public Label? m_story;
    public Button? m_main, m_second;
    public Label? m_lbMain, m_lbSecond;

    /// <summary>The tag of an awakened item's set. Without this label, the tag stands in front of the name.</summary>
    public Label? m_tag;

    /// <summary>Id of the text that says why a learned recipe, or a quest scroll that was read, can't be used again.</summary>
    const int KNOWN = 78093;

    /// <summary>
    /// Pixels: height of the background for a description, height above the stats, height of each stat, and distance from the upper edge to the part below.
    /// </summary>
    const int WELL = 206, HEAD = 68, LINE = 32, MOST_LINES = 4, BELOW = 271;

    ItemAction? m_mainAction, m_secondAction;

    /// <summary>Original clip region of the additional information, for a background of full height.</summary>
    Rect? m_factRoom;

    /// <summary>Id of the shown item; 0 if there is none.</summary>
    public long Id { get; private set; }

    /// <param name="item">The item to show.</param>
    /// <param name="worn">The worn item with which the values are compared; null for no comparison.</param>
    /// <param name="actions">The actions that the player can choose from.</param>
    /// <param name="sourced">Whether to show where the player can get such an item.</param>
    public void Show(Item.Element item, Item.Element? worn, IReadOnlyList<ItemAction> actions, bool sourced = false)
    {
        // The second click of a double click must not use the next item.
        if (item.DbId != Id) UiCamera.Renew(Node);
        (Id, Node.Active) = (item.DbId, true);
        item_data row = item.AbilityMeta;
        m_slot.Set(item);
        m_slot.m_tooltip?.Enabled = false;
        m_tag?.Text = SocketItems.SetOf(item.Awaken)?.Teg ?? "";
        (m_name.Text, m_name.Color) = (ItemTexts.NameOf(m_tag is null ? item : item with { Awaken = 0 }), GameDataFunc.GetItemGradeColor(row.Grade));
        m_kind.Text = ItemTexts.KindOf(row, colored: true);
        m_special?.Active = row.Item_type == ItemType_e.SpecialPlate;
        m_who.Text = ItemTexts.UsersOf(row, marksUnmet: true).Text;
        ShowWell(item, worn);
        m_facts.Fill(sourced ? ItemTexts.FactsOf(item).Concat(ItemTexts.SourcesOf(row)) : ItemTexts.FactsOf(item));
        int quest = row.Item_type == ItemType_e.Scroll ? row.Extra_value : 0;
        m_rewards?.Fill(RewardItem.RewardTypeData.Of(MetaTable.Instance.Get<quest_data>(quest)?.Reward_meta_id_basic ?? 0));
        m_story?.Text = m_strength.Active ? row.Description : "";
        string whyNot = ItemTexts.UsersOf(row) is { Can: false, Text: var who } ? who : LocalizeText.Translation(KNOWN);
        m_mainAction = Put(actions, main: true, m_main, m_lbMain, whyNot);
        m_secondAction = Put(actions, main: false, m_second, m_lbSecond, whyNot);
    }

    /// <summary>Hides the page.</summary>
    public void Clear() => (Id, Node.Active) = (0, false);

    static ItemAction? Put(IReadOnlyList<ItemAction> actions, bool main, Button? button, Label? label, string whyNot)
    {
        ItemAction? action = actions.FirstOrDefault(action => !action.IsWay && action.IsMain == main);
        button?.Active = action is not null;
        button?.DisabledReason = action?.Enabled == false ? action.DisabledReason ?? whyNot : "";
        if (main) button?.normalSprite = action?.IsStop == true ? "btn_red" : "btn_green";
        if (label is not null) button?.ShowAction(label, action?.Word ?? "");
        return action;
    }

    void ShowWell(Item.Element item, Item.Element? worn)
    {
        List<StatLine> lines = item.Category is Item.eCATEGORY.Equipment or Item.eCATEGORY.Plate or Item.eCATEGORY.Socket
            ? StatLine.Of(item, worn) : [];
        m_strength.Active = lines.Count > 0;
        FitWell(lines.Count == 0 ? WELL : Math.Min(WELL, HEAD + (LINE * Math.Min(lines.Count, MOST_LINES))));
        ShowWords(lines.Count == 0 ? ItemTexts.DescriptionOf(item) : "");
        if (lines.Count == 0) return;
        m_lines.Fill(lines);
        int power = item.GetTotalCombatPower(), change = power - (worn?.GetTotalCombatPower() ?? power);
        m_power.Text = UiFormat.Number(power);
        m_way?.Active = change != 0;
        m_way?.SpriteName = StatArrow.GetArrowSpriteName(change);
        m_change?.Active = change != 0;
        m_change?.Text = UiFormat.Number(Math.Abs(change));
        m_change?.Color = change < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : ConfigData.UIColor.STAT_UP_COLOR;
    }

    void ShowWords(string words)
    {
        m_words.Text = words;
        bool scrolls = m_scrollWords is not null && m_words.TextSize.Y > WELL;
        m_words.Active = !scrolls;
        m_scrollWords?.Node.Active = scrolls;
        // The page is also shown again whenever the bag changes, perhaps while the player is reading.
        if (!scrolls || m_lbWords?.Text == words) return;
        m_lbWords?.Text = words;
        m_scrollWords?.ResetPosition();
    }

    /// <summary>Sets the background's height and keeps its upper edge in place. The information below gets the remaining space.</summary>
    void FitWell(int height)
    {
        m_well?.Height = height;
        m_well?.Node.LocalPosition = new(0, -height / 2f, 0);
        m_below?.LocalPosition = new(0, WELL - height - BELOW, 0);
        if (m_well is not null) m_strength.LocalPosition = new(0, (height - WELL) / 2f, 0);
        if (m_facts.Node.Get<Panel>() is not { } view) return;
        m_factRoom ??= view.ClipRegion;
        view.ClipRegion = new(m_factRoom.Value.X, m_factRoom.Value.Y - (WELL - height), m_factRoom.Value.Width, m_factRoom.Value.Height + WELL - height);
    }

    [Bound]
    void OnMain() => m_mainAction?.Run();

    [Bound]
    void OnSecond() => m_secondAction?.Run();

    [Bound]
    void OnDetail() => ItemDetail.Show(Id);
}
