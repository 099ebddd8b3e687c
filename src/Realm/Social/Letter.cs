using ardo_msg_mail;

namespace Ardo.Realm.Social;

/// <summary>A mail with its attachments.</summary>
public sealed class Letter
{
    /// <summary>Maximum number of items that the client's mail window can show.</summary>
    public const int MaxItems = 8;

    /// <summary>Assigned when the mail is sent.</summary>
    public long Id { get; set; }

    public mail_type_e Type { get; set; } = mail_type_e.system;

    /// <summary>The sender's name. For announcements the title in all languages, as the client expects it.</summary>
    public string Sender { get; set; } = "";

    /// <summary>
    /// The text. Announcements contain their text in all languages, as the client expects it. If the mail has a form, these are the values for the
    /// placeholders in the form's text.
    /// </summary>
    public string Content { get; set; } = "";

    /// <summary>ID of the mail form with the texts; 0 for none.</summary>
    public int FormId { get; set; }

    /// <summary>The attached items. They aren't in any inventory.</summary>
    public List<Item> Items { get; set; } = [];

    /// <summary>The attached currency and experience.</summary>
    public List<AssetReward> Rewards { get; set; } = [];

    /// <summary>Set when the mail is sent; in ticks, as in the protocol.</summary>
    [PastDate]
    public long SendDate { get; set; }

    /// <summary>When the mail expires, in ticks, as in the protocol. If it is 0, the mail expires a month after it was sent.</summary>
    public long ExpireDate { get; set; }

    /// <summary>Whether the attachments of an announcement have been taken.</summary>
    public bool IsRead { get; set; }

    /// <summary>Whether the attached items belonged to the character before, so that they don't count as newly collected.</summary>
    public bool IsReturn { get; set; }

    /// <summary>Whether the mail has no text, because it only delivers items that didn't fit into the inventory.</summary>
    internal bool SaysNothing => this is { FormId: 0, Sender: "", Content: "" };

    internal bool IsEmpty => Items.Count == 0 && Rewards.Count == 0;

    internal mail_box_type_e Box => Type == mail_type_e.notice ? mail_box_type_e.notice : mail_box_type_e.mail;
}
