using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Vehicles;

// What the chosen mount gets to eat, and what it makes of that.
public sealed partial class VehicleUI
{
    const string FAST_GROW = "vehicle_check_fast_grow";
    const int NOTHING = 21605, FULL = 23362, EXP_UP = 23371, TWICE = 81530, TOO_YOUNG = 900975768;
    const float EFFECT_DURATION_FOOD = 0.8f;

    /// <summary>Gives as much as is of use, without asking.</summary>
    public Toggle m_btnCheckFastGrow = null!;

    /// <summary>Only food has that switch.</summary>
    public Node m_objFastGrow = null!;

    public Node m_objEffectFood = null!;

    /// <summary>What a bite was good for.</summary>
    public Label m_lbExpUp = null!;

    Routine? m_coEffectFood;
    long m_lSelectVehicle;

    /// <summary>The level that the player has last seen.</summary>
    int m_selectVehicleLevel;

    Item.Element Fed => m_vehicleInfoLayer.Selected.Mount;

    static void Tell(int nText) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText));

    void InitializeFeeding()
    {
        m_btnCheckFastGrow.Set(Preferences.GetInt(FAST_GROW, 0) == 1, notify: false);
        m_btnCheckFastGrow.Changed.Add(() => Preferences.Set(FAST_GROW, m_btnCheckFastGrow.Value ? 1 : 0));
        m_objEffectFood.Active = m_lbExpUp.Node.Active = false;
        On<Message.VehicleUpgradeResult>(message => OnUpgradeResult(message.lItemDbID, message.nMaterialItemAddExp, message.bJackpot));
    }

    void RememberLevel(VehicleItem mount)
    {
        if (m_lSelectVehicle != mount.Mount.DbId) (m_lSelectVehicle, m_selectVehicleLevel) = (mount.Mount.DbId, mount.Mount.Level);
    }

    /// <summary>Offers some food, as much as the mount can make use of before it needs another star.</summary>
    void ExcuteSelectUpgradeMaterial(Item.Element food)
    {
        Item.Element mount = Fed;
        if (VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId) is not { } row) return;
        bool full = VehicleManager.IsVehicleMaxLevel(row, mount.Level, mount.Grade);
        int most = PetPage.UsefulCount(VehicleManager.GetGradeMaxLevelTotalExp(row, mount.Exp, mount.Grade), food);
        if (!m_btnCheckFastGrow.Value)
        {
            UIManager.Instance?.Open<ItemDetailInfoUI_Mini, ItemDetailInfoUI_Mini.Param>(
                eUI_TYPE.ItemDetail_Mini, new(food.DbId, most, count => SendVehicleEnhance(food.DbId, count), LocalizeText.Translation(FULL)));
        }
        else if (most > 0) SendVehicleEnhance(food.DbId, most);
        else Tell(full ? FULL : NOTHING);
    }

    void SendVehicleEnhance(long lFoodDbId, int nCount)
    {
        if (!ItemManager.GetElement(lFoodDbId, out Item.Element food)) return;
        if (nCount < 1) Tell(NOTHING);
        else if ((DataManager.Instance.Player?.Level ?? 0) < food.Meta.Use_limit_level) Tell(TOO_YOUNG);
        else NetworkManager.Instance?.cq_vehicle_enhance(Fed.DbId, new() { [lFoodDbId] = nCount });
    }

    /// <summary>A new level is worth a window of its own, a bite a little light.</summary>
    void OnUpgradeResult(long lItemDbid, int nExp, bool bJackpot)
    {
        int before = m_selectVehicleLevel;
        Renew();
        if (lItemDbid == m_lSelectVehicle && Fed.Level > before)
        {
            m_selectVehicleLevel = Fed.Level;
            ShowResult(new(VehicleEvolveResultUI.eResultType.Enhance, Fed.MetaId, Fed.Grade, before, Fed.Level));
        }
        else if (nExp > 0)
        {
            m_coEffectFood?.Stop();
            m_objEffectFood.Active = m_lbExpUp.Node.Active = false;
            m_objEffectFood.Active = m_lbExpUp.Node.Active = true;
            m_lbExpUp.Text = bJackpot ? LocalizeText.Translation(TWICE, nExp * 2) : LocalizeText.Translation(EXP_UP, nExp);
            m_coEffectFood = After(EFFECT_DURATION_FOOD, () => m_objEffectFood.Active = false, realTime: true);
        }
    }
}
