namespace VuzoVuzovo;

using Zolo.Engine;

/// <summary>Decides what a touch does to a car: a crash, a stop, or nothing.</summary>
public sealed class CarTest(CarBody car) : Component
{
    CarPack? Own => Node.Parent?.Get<CarPack>();

    protected override void Start() => car.Body.Touched = Meet;

    void Meet(Contact3D contact)
    {
        if (VuzoVuzovoTag.Of(contact.Other) is not { } other) return;
        bool isCar = other.HasTag(Tag.CAR) && Node.Parent?.Get<VuzoVuzovoTag>() is { } group && group.HasTag(Tag.CAR);
        if (!isCar && !other.HasTag(Tag.WALL) && !other.HasTag(Tag.BOX) && !other.HasTag(Tag.ROAD_BLOCKER)) return;
        if (Own is not { ingage: false } own) return;
        if (isCar)
        {
            car.Body.Freedom = Freedom.All;
            if (other.Node.Parent?.Get<CarPack>() is not null) own.ApplyExplossion(contact.Point);
        }
        else if (other.HasTag(Tag.WALL))
        {
            car.Body.Freedom = Freedom.All;
            own.Stop();
            VibrationSystem.instance?.Vibrate(VibrationSystem.DurationType.MINIMAL);
        }
        else if (other.HasTag(Tag.BOX))
        {
            if (own.CarType != CarType.DESTINATION_TYPE) return;   // it pushes on
            car.Body.Freedom = Freedom.All;
            own.ApplyExplossion(contact.Point);
        }
        else if (other.Node.Get<Blocker>() is { isBlocked: true })
        {
            car.Body.Freedom = Freedom.All;
            own.ApplyExplossion(contact.Point);
        }
    }
}
