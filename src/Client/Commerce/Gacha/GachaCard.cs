using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;

namespace Ardo.Commerce;

/// <summary>One card of a gacha draw. The colour of its frame shows the item's grade.</summary>
public sealed class GachaCard : Component
{
    /// <summary>Id of the universal piece. The player gets such pieces instead of a drawn item that he already owns.</summary>
    public const int UNIVERSAL_PIECE_META_ID = 81910001;

    public RewardItem m_rewardItem = null!;
    public Sprite m_ground = null!, m_rim = null!;
    public Label m_lbName = null!;

    /// <summary>The number of pieces that replace the drawn item; 0 for none.</summary>
    public int Pieces { get => m_rewardItem.UniversalPiece; private set => m_rewardItem.UniversalPiece = value; }

    public void Set(int nItemMetaId, int nCount, int nPieces)
    {
        Pieces = nPieces;
        m_rewardItem.m_lbPieceCount?.Active = false;
        item_data? item = MetaTable.Instance.Get<item_data>(nItemMetaId);
        m_rewardItem.SetVisible(item is not null);
        m_rewardItem.Set(RewardItem.RewardItemData.GetRewardItemData(nItemMetaId, 1, nCount));
        Show(item?.ItemName ?? "", item?.Grade ?? 0);
    }

    public void Set(GachaResultUI.RandomResult result)
    {
        if (result.itemInfo is { } item) Set(item.Item_meta_id, item.Item_count, 0);
        if (result.rewardInfo is not { } asset) return;
        Pieces = 0;
        m_rewardItem.SetVisible(true);
        RewardItem.RewardTypeData reward = RewardItem.RewardTypeData.GetRewardType(asset);
        m_rewardItem.Set(reward);
        Show(RewardItem.NameOf(reward), reward.m_rewardTypeValue?.Item_grade ?? 0);
    }

    /// <summary>Shows the pieces instead of the item, if there are any. Returns for how many seconds the card turns; 0 if it doesn't turn.</summary>
    public float ShowPieces(bool turns)
    {
        if (Pieces < 1) return 0;
        RotationTween? turn = turns ? Node.Get<RotationTween>() : null;
        turn?.Reset(forward: true);
        turn?.PlayForward();
        float half = (turn?.Duration ?? 0) / 2;
        m_rewardItem.SetUniversalPieceWithDelay(UNIVERSAL_PIECE_META_ID, 0, Pieces, half);
        After(half, () =>
        {
            item_data? piece = MetaTable.Instance.Get<item_data>(UNIVERSAL_PIECE_META_ID);
            Show(piece?.ItemName ?? "", piece?.Grade ?? 0);
        });
        return 2 * half;
    }

    void Show(string name, ItemGrade_e grade)
    {
        (m_lbName.Text, m_lbName.Color) = (name, GameDataFunc.GetItemGradeColor(grade));
        m_ground.SpriteName = GameDataFunc.GetItemCardFrame2SpriteName(grade);
        m_rim.SpriteName = GameDataFunc.GetGachaCardRim(grade);
    }
}
