namespace ZQ;

/// <summary>
/// What has left a queue and has not reached the server. Two may want it back: the upload that fails, and the host that closes
/// before the upload has ended. Whoever claims it first answers for it.
/// </summary>
sealed class Shipment(Action putBack)
{
    int claimed;

    public void PutBack() { if (Deliver()) putBack(); }

    /// <summary>It is out of the way: the server has it, or the caller sees to it. False when somebody was first.</summary>
    public bool Deliver() => Interlocked.Exchange(ref claimed, 1) == 0;

}
