/*
 * Carries one local notification from NotificationServiceTarvel to Pim.DispatchLocalPush, which
 * writes it as JSON. The nested Builder creates the instance with its id and fills it through
 * chained setters. Each setter goes through Set, which makes the change at once and returns the
 * same builder.
 */
using System.Text;

namespace Ardo.Platform;

/// <summary>A local notification that the device shows later. Its texts are Base64-encoded.</summary>
public sealed class KvNotificationData
{
    public int notificationID, pushType, badgeNumber;
    public string title = "", message = "", meta = "", groupID = "";
    public KvNotificationTime time = new();

    public sealed class Builder(int notificationId)
    {
        readonly KvNotificationData m_data = new() { notificationID = notificationId };

        public Builder setTitle(string? title) => Set(() => m_data.title = Encode(title));

        public Builder setMessage(string? message) => Set(() => m_data.message = Encode(message));

        public Builder setTime(KvNotificationTime time) => Set(() => m_data.time = time);

        public Builder setPushType(int pushType) => Set(() => m_data.pushType = pushType);

        /// <summary>
        /// Returns the builder's own instance, not a copy, so later setter calls would still change
        /// it.
        /// </summary>
        public KvNotificationData build() => m_data;

        Builder Set(Action set)
        {
            set();
            return this;
        }

        /// <summary>
        /// Null is treated as empty text; "Hi" becomes "SGk=".
        /// </summary>
        static string Encode(string? text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text ?? ""));
    }
}
