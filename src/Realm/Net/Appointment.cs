namespace Ardo.Realm.Net;

/// <summary>Something that the realm will do; it can be called off.</summary>
public sealed class Appointment
{
    internal Appointment(Action work) => Work = work;

    /// <summary>Null once it was done or called off.</summary>
    internal Action? Work { get; set; }

    /// <summary>When it is kept again, if it is.</summary>
    internal Func<DateTime>? Next { get; set; }

    public bool IsOpen => Work is not null;

    public void Cancel() => Work = null;
}
