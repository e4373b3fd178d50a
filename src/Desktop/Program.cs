Console.WriteLine("Strivane");
