namespace Ardo.Realm.Net;

/// <summary>Something that the realm will do; it can be called off.</summary>
public sealed class Appointment
{
    internal Appointment(DateTime date, Action work) => (Date, Work) = (date, work);

    public DateTime Date { get; }

    /// <summary>Null once it was done or called off.</summary>
    internal Action? Work { get; set; }

    public bool IsOpen => Work is not null;

    public void Cancel() => Work = null;
}
