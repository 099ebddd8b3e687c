/*
 * Shows one payment of a growth fund. Show joins the player's progress in GrowthProductInfo with
 * the level, text and image from the growthfund row, and sets the button, the received mark and
 * the badge; a click requests the payment by its id.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using growthfund_meta;

namespace Ardo.Commerce;

/// <summary>The payment of a growth fund at one level.</summary>
public sealed class GrowthfundItem : Row<Store.GrowthProductInfo>
{
    const int LEVEL = 900976119, TOO_YOUNG = 4056, NOT_BOUGHT = 4057;

    public Label m_lbLevel = null!;

    /// <summary>Description of the payment.</summary>
    public Label m_lbCash = null!;

    public TextureWidget m_texIcon = null!;
    public Button m_btnReceive = null!;
    public Node m_objReceived = null!, m_objBadge = null!;

    public int MetaId => Data.MetaId;

    protected override void Show(Store.GrowthProductInfo data)
    {
        if (MetaTable.Instance.Get<growthfund_data>(data.MetaId) is not { } row) return;
        m_lbLevel.Text = LocalizeText.Translation(LEVEL, row.Achieve_level);
        m_lbCash.Text = LocalizeText.Translation(row.Description_localkey);
        m_texIcon.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_ITEM_PATH + row.Img_path);
        // A low level is named before a missing purchase: at level 20, a payment for level 30
        // gives TOO_YOUNG. Without a player the comparison is false, which gives NOT_BOUGHT.
        m_btnReceive.DisabledReason = data.Receivable ? ""
            : LocalizeText.Translation(DataManager.Instance.Player?.Level < row.Achieve_level ? TOO_YOUNG : NOT_BOUGHT);
        m_btnReceive.Active = !data.Received;
        m_objReceived.Active = data.Received;
        m_objBadge.Active = data is { Receivable: true, Received: false };
    }

    [Bound]
    void OnClickReceive() => NetworkManager.Instance?.cq_growthfund_reward(MetaId);
}
