using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Vehicles;

// Feeding the selected vehicle.
public sealed partial class VehicleUI
{
    const string FAST_GROW = "vehicle_check_fast_grow";
    const int NOTHING = 21605, FULL = 23362, EXP_UP = 23371, TWICE = 81530, TOO_YOUNG = 900975768;
    const float EFFECT_DURATION_FOOD = 0.8f;

    /// <summary>While this switch is on, a tap on food gives the vehicle as much as it can use. Otherwise the player chooses the amount.</summary>
    public Toggle m_btnCheckFastGrow = null!;

    /// <summary>Contains <see cref="m_btnCheckFastGrow"/>. Visible only with the list of food.</summary>
    public Node m_objFastGrow = null!;

    public Node m_objEffectFood = null!;

    /// <summary>Shows the experience that the vehicle has gained.</summary>
    public Label m_lbExpUp = null!;

    Routine? m_coEffectFood;
    long m_lSelectVehicle;

    /// <summary>The vehicle's level when it was shown last, to detect a level-up.</summary>
    int m_selectVehicleLevel;

    Item.Element Fed => m_vehicleInfoLayer.Selected.Mount;

    static void ShowMessage(int nText) => InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(nText));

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

    /// <summary>Gives the vehicle food, at most as much as it can use with its current grade.</summary>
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
        else if (full) ShowMessage(FULL);
        else MsgBoxUI.Show("", LocalizeText.Translation(NOTHING));
    }

    void SendVehicleEnhance(long lFoodDbId, int nCount)
    {
        if (!ItemManager.GetElement(lFoodDbId, out Item.Element food)) return;
        if (nCount < 1) ShowMessage(NOTHING);
        else if ((DataManager.Instance.Player?.Level ?? 0) < food.Meta.Use_limit_level) ShowMessage(TOO_YOUNG);
        else NetworkManager.Instance?.cq_vehicle_enhance(Fed.DbId, new() { [lFoodDbId] = nCount });
    }

    /// <summary>Opens the result window if the vehicle has a new level. Otherwise only plays a small effect.</summary>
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
