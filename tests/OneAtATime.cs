// A room's tests share the one current world, so they run one after another; the rooms run side by side.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
