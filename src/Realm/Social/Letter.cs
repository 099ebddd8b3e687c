using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>A letter with what lies in it.</summary>
public sealed class Letter
{
    /// <summary>How many items the window of a letter shows.</summary>
    public const int MaxItems = 8;

    /// <summary>Given by the post.</summary>
    public long Id { get; set; }

    public mail_type_e Type { get; set; } = mail_type_e.system;
    public string Sender { get; set; } = "";

    /// <summary>The text itself, or what fills the gaps of the form's text.</summary>
    public string Content { get; set; } = "";

    /// <summary>The form that gives the letter its texts; 0 for none.</summary>
    public int FormId { get; set; }

    /// <summary>They lie in no bag.</summary>
    public List<Item> Items { get; set; } = [];

    /// <summary>Money and experience.</summary>
    public List<AssetReward> Rewards { get; set; } = [];

    /// <summary>Given by the post, in the ticks of the protocol.</summary>
    [PastDate]
    public long SendDate { get; set; }

    /// <summary>When it is gone, in the ticks of the protocol; the post gives it a month if it has none.</summary>
    public long ExpireDate { get; set; }

    /// <summary>For a notice: its rewards were taken.</summary>
    public bool IsRead { get; set; }

    /// <summary>What lies in it was the character's own before, so that nobody collects it anew.</summary>
    public bool IsReturn { get; set; }

    /// <summary>It has no words: its things found no room in the bag.</summary>
    internal bool SaysNothing => this is { FormId: 0, Sender: "", Content: "" };

    internal bool IsEmpty => Items.Count == 0 && Rewards.Count == 0;

    internal mail_box_type_e Box => Type == mail_type_e.notice ? mail_box_type_e.notice : mail_box_type_e.mail;
}
