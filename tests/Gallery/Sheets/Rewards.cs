/*
 * Fills one sheet with rewards, prices and progress bars, in three independent steps that Start
 * calls in turn. Each step matches sample values to the widgets in the public fields by position,
 * so the number and order of the widgets have to fit the values.
 */
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using item_meta;
using money_meta;
using static Ardo.Items.RewardItem;

namespace Ardo.Gallery.Sheets;

/// <summary>Every type of reward and price.</summary>
[Needs(typeof(Panel))]
public sealed class Rewards : Component
{
    /// <summary>
    /// Needs exactly twelve, one for each entry in ShowRewards: fewer would fail in the loop, and
    /// with more the last two would no longer be "Chosen" and "Not chosen".
    /// </summary>
    public List<RewardItem> m_rewards = [];
    public List<Label> m_names = [];
    public List<GoodsComponent> m_goods = [];
    public List<PriceAsset> m_prices = [];
    public List<PriceItem> m_needs = [];
    public UIRewardProgressBar m_steps = null!;
    public ProgressBarReward m_marks = null!;
    public ProgressAction m_level = null!;

    protected override void Start()
    {
        ShowRewards();
        ShowPrices();
        ShowSteps();
    }

    void ShowRewards()
    {
        // Added before the rewards are made, so that a lookup of item set 1 finds an icon and its
        // colour.
        MetaTable.Instance.With(new itemset_meta.itemset_data { Meta_id = 1, Icon_name = "mark_gem", Icon_color = "8FE0F0" });
        (string Name, IRewardData? Data)[] rewards =
        [
            ("Item", RewardItemData.GetRewardItemData(SampleGame.Potion, 0, 24)),
            ("Gear", RewardItemData.GetRewardItemData(21010403, 0, 1, nLevel: 7, nAwaken: 1, nTranscend: 2)),
            ("Bonus", RewardItemData.GetRewardItemData(SampleGame.Parcel, 0, 100)),
            ("Special", RewardItemData.GetRewardItemData(SampleGame.Tonic, 0, 2, bSpecial: true)),
            ("Too high", RewardMoney.GetRewardData("ring", 1, ItemGrade_e.Unique, 40, 0)),
            ("Gold", RewardTypeData.GetRewardType(RewardType_e.gold, 1250)),
            ("Diamonds", RewardMoney.GetRewardData(money_type_e.diamond, 40)),
            ("Experience", RewardTypeData.GetRewardType(RewardType_e.exp, 3400)),
            ("Skill points", RewardMoney.GetRewardData(money_type_e.skillpoint_attack, 2)),
            ("Group", RewardItem.RewardGroup.GetRewardGroup(new() { Gold = 500 })),
            ("Chosen", RewardItemData.GetRewardItemData(30000034, 0, 3)),
            ("Not chosen", null),
        ];
        for (int i = 0; i < rewards.Length; i++)
        {
            m_names[i].Text = rewards[i].Name;
            // Null data mark the reward that isn't chosen yet: it borrows the data of the first
            // entry and is set with bbeforeChoice true. The first entry must therefore have data
            // of its own.
            m_rewards[i].Set(i, rewards[i].Data ?? rewards[0].Data!, bbeforeChoice: rewards[i].Data is null);
        }
        m_rewards[^2].m_objChoiceEffect!.Active = true;
        // A click sets the last reward again with the same data, but as chosen.
        m_rewards[^1].m_btnClick!.Clicked.Add(() => m_rewards[^1].Set(0, rewards[0].Data!, bbeforeChoice: false));
    }

    void ShowPrices()
    {
        // Pairs by order and stops at the shorter list. Only the type item gets an item's id, the
        // others get 0.
        foreach ((GoodsComponent goods, money_type_e type) in m_goods.Zip([money_type_e.gold, money_type_e.diamond, money_type_e.energy, money_type_e.item]))
        {
            goods.Initialize();
            goods.Set(type, type == money_type_e.item ? SampleGame.Potion : 0);
        }
        m_prices[0].Set(money_type_e.gold, 1200);
        m_prices[1].Set(money_type_e.diamond, 60);
        m_prices[1].SetCountColor(ConfigData.UIColor.PRICE_DISABLE);
        m_prices[2].Set(MetaTable.Instance.Get<item_data>(SampleGame.Tonic)!, 3);
        // The last two numbers of these calls cover three cases: the first is below, above and
        // equal to the second.
        m_needs[0].Set(30000034, 5, 12);
        m_needs[1].Set(30000033, 10, 3);
        m_needs[2].Set(30000032, 4, 4);
    }

    void ShowSteps()
    {
        // Both bars get 34, which lies between two steps: 30 and 50 here, 30 and 40 below.
        m_steps.SetData([10, 20, 30, 50, 80], 1, 34, null);
        RewardType_e[] rewards = [RewardType_e.gold, RewardType_e.exp, RewardType_e.diamond, RewardType_e.gold, RewardType_e.diamond];
        foreach ((UIRewardProgressItem step, RewardType_e type) in m_steps.m_rewardItems.Zip(rewards))
            step.SetRewardType(RewardTypeData.GetRewardType(type, 50).m_rewardTypeValue);
        m_marks.SetRewardInfo([10, 20, 30, 40, 50], [10]);
        m_marks.Count = 34;
        m_level.SetExp(12, 0, 900, 558);
    }
}
