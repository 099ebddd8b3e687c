using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;

namespace Ardo.Commerce;

/// <summary>One card of a draw: the metal around it says how good it is.</summary>
public sealed class GachaCard : Component
{
    /// <summary>What a thing becomes that the player has already.</summary>
    public const int UNIVERSAL_PIECE_META_ID = 81910001;

    public RewardItem m_rewardItem = null!;
    public Sprite m_ground = null!, m_rim = null!;
    public Label m_lbName = null!;

    /// <summary>Pieces that the draw has given in place of the thing.</summary>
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
        m_rewardItem.Set(RewardItem.RewardTypeData.MakeRewardType(asset));
        Show(GameDataFunc.GetMoneyLocalizeName(GameDataFunc.ToMoneyType(asset.Reward_type)), 0);
    }

    /// <summary>The thing turns into its pieces, if it has any.</summary>
    public void ShowPieces()
    {
        if (Pieces < 1) return;
        m_rewardItem.SetUniversalPieceWithDelay(UNIVERSAL_PIECE_META_ID, 0, Pieces, 0);
        item_data? piece = MetaTable.Instance.Get<item_data>(UNIVERSAL_PIECE_META_ID);
        Show(piece?.ItemName ?? "", piece?.Grade ?? 0);
    }

    void Show(string name, ItemGrade_e grade)
    {
        (m_lbName.Text, m_lbName.Color) = (name, GameDataFunc.GetItemGradeColor(grade));
        m_ground.SpriteName = GameDataFunc.GetItemCardFrame2SpriteName(grade);
        m_rim.SpriteName = GameDataFunc.GetGachaCardRim(grade);
    }
}
