/*
 * Lets the player enter a pet's name and sends it to the server. Initialize sets the length limits
 * and the messages that close the window, and Set then fills it for one pet, whose empty
 * ItemSubName marks a first naming. OnChangeName leaves the window open; it closes when the
 * ChangePetName message arrives or the pet leaves the inventory.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>Renames a pet. The first name is free, each further change costs an item.</summary>
public sealed class ChangePetNameUI : UIBase2D, IUIParam<ChangePetNameUI.Param>
{
    const int FIRST = 54036, OTHER = 54334, LETTERS = 901020807, WRONG = 901020808, ITS_NAME = 901020810, GIVE = 81007, RENAME = 81008, NO_TICKET = 4050,
        NAME_FIRST = 54040;

    public Label m_lbDesc = null!, m_lbCount = null!, m_inputTextValue = null!, m_lbChange = null!, m_lbLevel = null!;
    public InputField m_inputText = null!;
    public Button m_btnChangeName = null!, m_btnCancel = null!;
    public ItemSlotUI m_slot = null!;

    long m_lDbID;

    static ConfigManager.Config Config => ConfigManager.Instance.config;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ChangePetName;

    public override void Initialize()
    {
        m_inputText.CharacterLimit = Config.pet_name_length_max;
        m_inputTextValue.Text = LocalizeText.Translation(LETTERS, Config.pet_name_length_min, Config.pet_name_length_max);
        On<Message.ChangePetName>(SelfClose);
        On<Message.InventoryUpdateItemList>(() =>
        {
            if (!ItemManager.GetElement(m_lDbID, out _)) SelfClose();
        });
    }

    public void Set(Param param)
    {
        m_lDbID = param.DBID;
        if (!ItemManager.GetElement(m_lDbID, out Item.Element pet))
        {
            SelfClose();
            return;
        }
        bool first = string.IsNullOrEmpty(pet.ItemSubName);
        int tickets = Config.pet.pet_name_change_need_item_count;
        m_slot.Set(pet);
        m_lbLevel.Text = $"Lv.{pet.Level}";
        m_inputText.Value = "";
        // The player can't cancel while a tutorial waits for the pet's first name.
        m_btnCancel.DisabledReason = first && UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) == true ? LocalizeText.Translation(NAME_FIRST) : "";
        m_lbDesc.Text = first ? LocalizeText.Translation(FIRST) : LocalizeText.Translation(OTHER, Label.Escape(pet.ItemSubName));
        m_lbChange.Text = LocalizeText.Translation(first ? GIVE : RENAME);
        m_lbCount.Active = !first;
        m_lbCount.Text = $"x{tickets}";
        // A first naming skips the check for items. For a rename that costs 2, holding 1 sets the
        // reason and holding 2 leaves it empty.
        m_btnChangeName.DisabledReason = first || ItemManager.GetItemTotalCount(Config.pet.pet_name_change_item) >= tickets ? ""
            : LocalizeText.Translation(NO_TICKET);
    }

    [Bound]
    void OnChangeName()
    {
        // Trimming comes before the check, so that spaces at the ends don't count towards the
        // minimum length: one letter between spaces counts as one.
        string name = m_inputText.Value.Trim();
        // A result of 0 means the name is accepted. The check gets just the minimum, because the
        // input field's CharacterLimit already holds the maximum.
        if (UtilStream.isVaildName(name, Config.pet_name_length_min) == 0) NetworkManager.Instance?.cq_pet_naming(m_lDbID, name);
        else MsgBoxUI.Show("", LocalizeText.Translation(WRONG, LocalizeText.Translation(ITS_NAME), Config.pet_name_length_min, Config.pet_name_length_max));
    }

    public readonly record struct Param(long DBID);
}
